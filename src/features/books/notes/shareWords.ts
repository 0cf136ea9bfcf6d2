import { texts } from '../../../l10n';
import { copyText } from '../../../ui/controls/copyText';
import { showMessage } from '../../../ui/controls/showMessage';

/** Hands them to another app. Where the system has no way for that, they can be pasted there. */
export async function shareWords(text: string): Promise<void> {
  if (navigator.share) return navigator.share({ text }).catch(() => {}); // the user has thought better of it
  if (await copyText(text)) showMessage(texts.copied);
}
