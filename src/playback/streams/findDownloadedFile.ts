import type { BaseItemDto } from '../../api/jellyfin/models';
import { downloadsAtom, host, store } from '../../core/host';
import { serverStateAtom } from '../../session/session';
import { readDownload } from '../queue/queueEntryJson';

/**
 * The file of an item that lies on this device, with the item as it was when it came. Without the server, that of another
 * version will do.
 */
export async function findDownloadedFile(itemId: string): Promise<{ url: string; item?: BaseItemDto } | undefined> {
  const isAlone = store.get(serverStateAtom) === 'unreachable';
  const others = isAlone ? [...store.get(downloadsAtom).values()].filter(each => each.versionOf === itemId) : [];
  for (const id of [itemId, ...others.map(other => other.itemId)]) {
    const url = await host.findDownload(id);
    if (!url) continue;
    const [kept] = await host.readDownloadDetails([id]);
    return { url, item: kept && readDownload(JSON.parse(kept.details)).item };
  }
  return undefined;
}
