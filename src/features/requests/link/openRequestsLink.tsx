import { openOverlay } from '../../../ui/controls/openOverlay';
import { LinkSheet } from './LinkSheet';

/**
 * Lets the user link their account of the request service. True: it is linked now. False: it is no more, or they have
 * cancelled. Nothing: they have closed it.
 */
export const openRequestsLink = (): Promise<boolean | undefined> =>
  new Promise(resolve => {
    const end = (isLinked?: boolean) => {
      remove();
      resolve(isLinked);
    };
    const remove = openOverlay(<LinkSheet onClose={end} />);
  });
