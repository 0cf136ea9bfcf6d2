import type { BaseItemDto } from '../../../api/jellyfin/models';
import { downloadsAtom, store } from '../../../core/host';
import { joinDownloads } from '../../../downloads/joinDownloads';
import { isFetchedWhole } from '../../../downloads/listFiles';
import { listFilesHere } from '../../../downloads/listFilesHere';
import { texts } from '../../../l10n';
import { accountAtom } from '../../../session/accountAtom';
import { currentUserAtom } from '../../../session/session';
import type { ButtonAction } from '../../../ui/controls/MenuAction';
import { deleteDownloadAction } from './deleteDownloadAction';
import { listDownloadChanges } from './listDownloadChanges';

/**
 * What can be done to have an item on this device, or no more. Of what holds several, its page knows the files. The first
 * action is the one that a button stands for.
 */
export function listDownloadActions(
  item: BaseItemDto,
  files: readonly BaseItemDto[] = isFetchedWhole(item) ? [] : listFilesHere(item, store.get(downloadsAtom)),
): ButtonAction[] {
  const ids = files.map(({ id = '' }) => id);
  const news = store.get(downloadsAtom);
  const download = joinDownloads(ids.map(id => news.get(id)));
  if (download?.status === 'complete') return [deleteDownloadAction(item.name ?? '', ids)];
  if (download) return listDownloadChanges(download, ids);
  const mayDownload = item.canDownload || (isFetchedWhole(item) && store.get(currentUserAtom)?.mayDownload !== false);
  const canStart = mayDownload && item.id && store.get(accountAtom);
  return canStart ? [{ text: () => texts.download, icon: 'download', run: () => startDownload(item) }] : [];
}

/** Its code comes with the first one. */
const startDownload = async (item: BaseItemDto) => (await import('./downloadItem')).downloadItem(item);
