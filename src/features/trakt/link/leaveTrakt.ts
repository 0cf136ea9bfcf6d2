import { appLogger } from '../../../core/appLogger';
import { texts } from '../../../l10n';
import { unlinkTrakt } from '../../../session/trakt/linkTrakt';
import { confirm } from '../../../ui/controls/confirm';
import { showAlert, showErrorAlert } from '../../../ui/controls/showAlert';

export async function leaveTrakt(): Promise<void> {
  const isSure = await confirm({
    title: texts.signOut,
    message: texts.signOutOfTraktConfirmation,
    confirmText: texts.signOut,
  });
  if (!isSure) return;
  try {
    await unlinkTrakt();
    await showAlert(texts.signedOutOfTrakt, { kind: 'success', title: texts.success });
  } catch (error) {
    appLogger.error('The Trakt account stays linked', error);
    await showErrorAlert(texts.couldNotSignOutOfTrakt);
  }
}
