import { texts } from '../../l10n';
import { playback } from '../../playback/playback';
import { confirm } from '../../ui/controls/confirm';

/** What plays there goes on here. */
export async function confirmStopCasting(): Promise<void> {
  const isSure = await confirm({
    title: texts.stopCasting,
    message: texts.askStopCasting,
    confirmText: texts.stopCasting,
  });
  if (isSure) await playback.playOn();
}
