import { host } from '../../../core/host';
import { act } from '../../../downloads/act';
import { texts } from '../../../l10n';
import type { Download } from '../../../platform/Downloads';
import type { ButtonAction } from '../../../ui/controls/MenuAction';
import { showMessage } from '../../../ui/controls/showMessage';

/** What can be done about a download that isn't here yet, or about several as if they were one. */
export function listDownloadChanges(
  { status, trouble }: Pick<Download, 'status' | 'trouble'>,
  itemIds: readonly string[],
): ButtonAction[] {
  const change = (call: (itemId: string) => Promise<void>, done: string) =>
    act(Promise.all(itemIds.map(itemId => call(itemId))).then(() => showMessage(done, { kind: 'success' })));
  const isPaused = status === 'paused';
  const mayGoOn = isPaused || status === 'failed' || (status === 'waiting' && trouble);
  return [
    mayGoOn
      ? {
          text: () => texts.resumeDownload,
          icon: isPaused ? 'play_arrow' : 'refresh',
          run: () => change(host.resumeDownload, texts.downloadResumed),
        }
      : {
          text: () => texts.pauseDownload,
          icon: 'pause',
          run: () => change(host.pauseDownload, texts.downloadPaused),
        },
    {
      text: () => texts.cancelDownload,
      icon: 'close',
      run: () => change(host.deleteDownload, texts.downloadHasBeenCancelled),
    },
  ];
}
