import { appLogger } from '../../core/appLogger';
import { appLinkAtom, store } from '../../core/host';
import { showNotice } from '../../core/notices';
import { texts } from '../../l10n';
import { confirm } from '../../ui/controls/confirm';
import { showMessage } from '../../ui/controls/showMessage';
import { openFeedback } from '../notices';
import { PushMessage } from './PushMessage';

/** Shows it on the desktop, or in the app once the user is back there. Who looks at the app isn't disturbed. */
export async function hearMessage(json: string): Promise<void> {
  try {
    const message = PushMessage.read(JSON.parse(json));
    const { messageId = '', notification } = message;
    if (!notification || document.hasFocus()) return;
    const { title = '', body: text = '' } = notification;
    const isShown = await showNotice({ id: `push ${messageId}`, title, text, onPress: () => openMessage(message) });
    if (!isShown) window.addEventListener('focus', () => showMessage(text, { title }), { once: true });
  } catch (error) {
    appLogger.warning('A message of the backend was skipped', error);
  }
}

/** What follows once the user has pressed its notice. */
export async function openMessage({ messageId, notification, data }: PushMessage): Promise<void> {
  appLogger.info(`===> handling notification message ${messageId}`);
  const { title = '', body: message = '' } = notification ?? {};
  const image = /^https?:/.test(data?.heroImageUrl ?? '') ? data?.heroImageUrl : undefined;
  const confirmText = data?.actionButtonText ?? texts.okay;
  const canCancel = data?.type !== undefined; // else there is nothing to decide
  if (notification && !(await confirm({ title, message, confirmText, canCancel, image }))) return;
  if (data?.type === 'link') store.set(appLinkAtom, data.link);
  if (data?.type === 'feedback') openFeedback();
}
