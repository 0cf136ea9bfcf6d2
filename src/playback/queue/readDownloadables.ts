import type { BaseItemDto } from '../../api/jellyfin/models';
import { appLogger } from '../../core/appLogger';
import { downloadsAtom, host, store } from '../../core/host';
import { accountAtom } from '../../session/accountAtom';
import { createItemEntry } from './QueueEntry';
import { readDownload, type SharedEntry } from './queueEntryJson';

/** A download with what is kept of its item. Once it is on this device, its `url` is that of the file there. */
export interface DownloadablePlaybackItem extends SharedEntry {
  readonly item: BaseItemDto;
}

/** What is known without the server of these downloads, at least how the file is called. */
export async function readDownloadables(
  itemIds: readonly string[],
): Promise<ReadonlyMap<string, DownloadablePlaybackItem>> {
  const found = new Map<string, DownloadablePlaybackItem>();
  const downloads = store.get(downloadsAtom);
  for (const { itemId, details } of await host.readDownloadDetails(itemIds)) {
    try {
      const entry = readDownload(JSON.parse(details));
      found.set(itemId, { ...entry, item: forWhoeverWatches(entry), url: downloads.get(itemId)?.url });
    } catch (error) {
      appLogger.error(`The record of the download ${itemId} can't be read`, error);
    }
  }
  for (const itemId of itemIds) {
    const url = downloads.get(itemId)?.url;
    if (!url || found.has(itemId)) continue;
    const item: BaseItemDto = { id: itemId, name: decodeURIComponent(/[^/]*$/.exec(url)![0]), mediaType: 'video' };
    found.set(itemId, { ...createItemEntry(item), item, url });
  }
  return found;
}

/** The marks and the place that came along are those of the user who has downloaded it. */
function forWhoeverWatches({ item, downloadedBy }: ReturnType<typeof readDownload>): BaseItemDto {
  const userId = store.get(accountAtom)?.userId;
  const isOthers = userId && downloadedBy?.id && downloadedBy.id !== userId;
  return isOthers ? { ...item, userData: undefined } : item;
}
