import { waitForAnswer } from '../../../ui/controls/waitForAnswer';
import { LinkSheet } from './LinkSheet';

/**
 * Lets the user link their account of the request service. True: it is linked now. False: it is no more, or they have
 * cancelled. Nothing: they have closed it.
 */
export const openRequestsLink = () =>
  waitForAnswer<boolean | undefined>((answer, close) => {
    const end = (isLinked?: boolean) => {
      answer(isLinked);
      close();
    };
    return <LinkSheet onClose={end} />;
  });
