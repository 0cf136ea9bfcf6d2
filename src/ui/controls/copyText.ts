import { texts } from '../../l10n';
import { showMessage } from './showMessage';

/** Whether the words can now be pasted elsewhere. Where the system refuses that, the user is told. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    showMessage(texts.anErrorHappened, { kind: 'error' });
    return false;
  }
}
