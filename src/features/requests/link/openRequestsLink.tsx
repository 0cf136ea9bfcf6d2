import { openOverlay } from '../../../ui/controls/openOverlay';
import { LinkSheet } from './LinkSheet';

/**
 * Lets the user link their account of the request service. True: it is linked now. False: it is no more, or they have
 * cancelled. Nothing: they have closed it.
 */
export const openRequestsLink = (): Promise<boolean | undefined> =>
  new Promise(resolve => {
    openOverlay(close => {
      const end = (isLinked?: boolean) => {
        close();
        resolve(isLinked);
      };
      return <LinkSheet onClose={end} />;
    });
  });
