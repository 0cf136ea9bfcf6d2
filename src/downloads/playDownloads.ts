import { downloadNewsAtom, store } from '../core/host';
import { playback } from '../playback/playback';
import { findPlace } from './findPlace';
import { readDownloadables } from './readDownloadables';

let isBusy = false;

/** Plays the files on this device, from where the first one was left. Tells whether something plays now. */
export async function playDownloads(itemIds: readonly string[]): Promise<boolean> {
  if (isBusy) return false;
  isBusy = true;
  try {
    const known = await readDownloadables(itemIds);
    const downloads = store.get(downloadNewsAtom);
    const isWhole = (itemId: string) => downloads.get(itemId)?.status === 'complete';
    const queue = itemIds.filter(isWhole).flatMap(itemId => known.get(itemId) ?? []);
    return queue.length > 0 && (await playback.playEntries(queue, findPlace(queue[0]!.item)));
  } finally {
    isBusy = false;
  }
}
