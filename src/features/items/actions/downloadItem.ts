import type { BaseItemDto } from '../../../api/jellyfin/models';
import { downloadsAtom, store } from '../../../core/host';
import { act } from '../../../downloads/act';
import { isFetchedWhole, listFiles } from '../../../downloads/listFiles';
import { queueDownloads } from '../../../downloads/queueDownloads';
import { texts } from '../../../l10n';
import { requireAccount } from '../../../session/accountAtom';
import { showMessage } from '../../../ui/controls/showMessage';

/** Fetches an item, or all that a season, series or album holds, and tells how much that is. */
export const downloadItem = (item: BaseItemDto): Promise<void> => act(queueFiles(item), texts.couldNotStartDownload);

async function queueFiles(item: BaseItemDto): Promise<void> {
  const files = await listFiles(requireAccount(), item);
  if (files.length === 0) return showMessage(isHeard(item) ? texts.noDownloadableTracks : texts.noDownloadableEpisodes);
  const news = store.get(downloadsAtom);
  const missing = files.filter(({ id = '' }) => news.get(id)?.status !== 'complete');
  if (missing.length === 0) return showMessage(texts.availableOffline);
  const { names, failed } = await queueDownloads(missing);
  const isWhole = isFetchedWhole(item);
  const count = isHeard(item) ? texts.trackCount : texts.episodeCount;
  if (failed > 0)
    showMessage(isWhole ? texts.notDownloaded(count(failed)) : texts.couldNotStartDownload, { kind: 'error' });
  else showMessage(isWhole ? texts.downloading(count(names.length)) : texts.downloadingItem(item.name ?? ''));
}

const isHeard = ({ type }: BaseItemDto) => type === 'musicAlbum';
