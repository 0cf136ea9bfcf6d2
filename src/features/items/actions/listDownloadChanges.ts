import { host } from '../../../core/host';
import { act } from '../../../downloads/act';
import { texts } from '../../../l10n';
import type { Download } from '../../../platform/Downloads';
import type { MenuAction } from '../../../ui/controls/MenuAction';

type DownloadChange = MenuAction & Required<Pick<MenuAction, 'icon'>>;

/** What can be done about a download that isn't here yet, or about several as if they were one. */
export function listDownloadChanges(
  { status, trouble }: Pick<Download, 'status' | 'trouble'>,
  itemIds: readonly string[],
): DownloadChange[] {
  const each = (change: (itemId: string) => Promise<void>) => act(Promise.all(itemIds.map(itemId => change(itemId))));
  const isPaused = status === 'paused';
  const mayGoOn = isPaused || status === 'failed' || (status === 'waiting' && trouble);
  return [
    mayGoOn
      ? {
          text: () => (isPaused ? texts.resumeDownload : texts.retry),
          icon: isPaused ? 'play_arrow' : 'refresh',
          run: () => each(host.resumeDownload),
        }
      : { text: () => texts.pauseDownload, icon: 'pause', run: () => each(host.pauseDownload) },
    { text: () => texts.cancelDownload, icon: 'close', run: () => each(host.deleteDownload) },
  ];
}
