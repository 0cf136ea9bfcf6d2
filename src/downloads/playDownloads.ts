import { downloadsAtom, host, store } from '../core/host';
import { findPlace } from '../playback/places/findPlace';
import { playback } from '../playback/playback';
import { type DownloadablePlaybackItem, readDownloadables } from '../playback/queue/readDownloadables';
import { sourceOfFile } from '../playback/streams/sourceOfFile';

let isBusy = false;

/** Plays the files on this device, from where the first one was left. Tells whether something plays now. */
export async function playDownloads(itemIds: readonly string[]): Promise<boolean> {
  if (isBusy) return false;
  isBusy = true;
  try {
    const known = await readDownloadables(itemIds);
    const files = await Promise.all(itemIds.map(host.findDownload)); // one may have been removed meanwhile
    const found = itemIds.flatMap((id, index) => (files[index] && known.get(id)) || []);
    const queue = found.map(entry => ({ ...asFilm(entry), isFurtherPart: entry.parentItem?.type === 'movie' }));
    if (queue.length === 0) return false;
    const next = queue.findIndex(({ isFurtherPart }, index) => index > 0 && !isFurtherPart);
    const parts = queue.slice(0, next < 0 ? undefined : next);
    const begun = parts.findLastIndex(({ item }) => findPlace(item) > 0);
    const index = Math.max(0, begun);
    return await playback.playEntries(queue, findPlace(queue[index]!.item), index);
  } finally {
    isBusy = false;
  }
}

/** Another version plays as the film itself, which has its place and its marks. */
function asFilm(entry: DownloadablePlaybackItem): DownloadablePlaybackItem {
  const { versionOf } = store.get(downloadsAtom).get(entry.id) ?? {};
  const source = sourceOfFile(entry.item);
  return versionOf && source
    ? { ...entry, id: versionOf, item: { ...entry.item, id: versionOf, mediaSources: [source] } }
    : entry;
}
