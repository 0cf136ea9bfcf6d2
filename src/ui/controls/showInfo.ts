import { texts } from '../../l10n';
import { confirm } from './confirm';

/** Tells something that the user should take note of. Ends when it is closed. */
export async function showInfo(message: string, title: string = texts.info): Promise<void> {
  await confirm({ title, message, confirmText: texts.okay, canCancel: false, shade: 'slight' });
}
