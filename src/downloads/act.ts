import { appLogger } from '../core/appLogger';
import { describeFailure } from '../core/describeFailure';
import { showMessage } from '../ui/controls/showMessage';

/** Does what the user has pressed, and says why where that fails. */
export async function act(work: Promise<unknown>, failure?: string): Promise<void> {
  try {
    await work;
  } catch (error) {
    appLogger.error('A download could not be changed', error);
    showMessage(describeFailure(error, failure), { kind: 'error' });
  }
}
