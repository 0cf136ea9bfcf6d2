import type { BaseItemDto } from '../../api/jellyfin/models';
import { host } from '../../core/host';
import { readDownload } from '../queue/queueEntryJson';

/** The file of an item that lies on this device, with the item as it was when it came. */
export async function findDownloadedFile(itemId: string): Promise<{ url: string; item?: BaseItemDto } | undefined> {
  const url = await host.findDownload(itemId);
  if (!url) return undefined;
  const [kept] = await host.readDownloadDetails([itemId]);
  return { url, item: kept && readDownload(JSON.parse(kept.details)).item };
}
