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
  const change = (call: (itemId: string) => Promise<void>, done: string) => tell(forEach(itemIds, call), done);
  const isPaused = status === 'paused';
  const mayGoOn = isPaused || status === 'failed' || (status === 'waiting' && trouble);
  return [
    mayGoOn
      ? {
          text: () => texts.resumeDownload,
          icon: isPaused ? 'play_arrow' : 'refresh',
          run: () => tell(resume(itemIds), texts.downloadResumed, texts.couldNotStartDownload),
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

const tell = (work: Promise<unknown>, done: string, failure?: string) =>
  act(
    work.then(() => showMessage(done, { kind: 'success' })),
    failure,
  );

const forEach = (itemIds: readonly string[], call: (itemId: string) => Promise<void>) =>
  Promise.all(itemIds.map(itemId => call(itemId)));

/** What then still waits for another user to come back becomes a download of this one. */
async function resume(itemIds: readonly string[]): Promise<void> {
  await forEach(itemIds, host.resumeDownload);
  const downloads = await host.listDownloads();
  const left = downloads.filter(({ itemId, trouble }) => trouble === 'signedOut' && itemIds.includes(itemId));
  if (left.length === 0) return;
  const { queueDownloads } = await import('../../../downloads/queueDownloads');
  const { failed } = await queueDownloads(left.map(({ itemId }) => ({ id: itemId })));
  if (failed > 0) throw new Error(`${failed} of them still wait for another user`);
}
