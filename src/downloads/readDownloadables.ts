import type { BaseItemDto } from '../api/jellyfin/models';
import { appLogger } from '../core/appLogger';
import { downloadNewsAtom, host, store } from '../core/host';
import { readDownload, type SharedEntry } from '../playback/queue/queueEntryJson';

/** A download with what was kept of its item. Its `url` is that of the file on this device. */
export interface DownloadablePlaybackItem extends SharedEntry {
  readonly item: BaseItemDto;
}

/** What is known without the server of these downloads. One that can't be read is missing. */
export async function readDownloadables(
  itemIds: readonly string[],
): Promise<ReadonlyMap<string, DownloadablePlaybackItem>> {
  const found = new Map<string, DownloadablePlaybackItem>();
  const downloads = store.get(downloadNewsAtom);
  for (const { itemId, details } of await host.readDownloadDetails(itemIds)) {
    try {
      found.set(itemId, { ...readDownload(JSON.parse(details)), url: downloads.get(itemId)?.url });
    } catch (error) {
      appLogger.error(`The record of the download ${itemId} can't be read`, error);
    }
  }
  return found;
}
