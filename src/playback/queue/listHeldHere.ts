import type { BaseItemDto } from '../../api/jellyfin/models';
import { downloadsAtom, store } from '../../core/host';
import { type DownloadablePlaybackItem, readDownloadables } from './readDownloadables';

/** More of them at once would hold up the window. */
const MOST_AT_ONCE = 100;

/**
 * The episodes of a series or season, the songs of an album, or all files of the audio book to which this one belongs, that
 * lie on this device, in the order in which they play.
 */
export async function listHeldHere({ id, type, album }: BaseItemDto): Promise<readonly DownloadablePlaybackItem[]> {
  const isHeld = (item: BaseItemDto) =>
    type === 'audioBook'
      ? item.type === type && item.album === album
      : [item.seriesId, item.seasonId, item.albumId].includes(id);
  const all = [...store.get(downloadsAtom).values()];
  const ids = all.flatMap(({ itemId, status }) => (status === 'complete' ? itemId : []));
  const held: DownloadablePlaybackItem[] = [];
  for (let from = 0; from < ids.length; from += MOST_AT_ONCE) {
    const found = await readDownloadables(ids.slice(from, from + MOST_AT_ONCE));
    held.push(...[...found.values()].filter(({ item }) => isHeld(item)));
  }
  return held.sort(byPlace);
}

/** Season and episode, or disc and song. Those without a number come last. */
export function byPlace({ item: a }: { item: BaseItemDto }, { item: b }: { item: BaseItemDto }): number {
  const compare = (one = Number.MAX_SAFE_INTEGER, other = Number.MAX_SAFE_INTEGER) => one - other;
  return compare(a.parentIndexNumber, b.parentIndexNumber) || compare(a.indexNumber, b.indexNumber);
}
