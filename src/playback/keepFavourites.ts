import type { BaseItemDto } from '../api/jellyfin/models';
import { store } from '../core/host';
import { onUserDataChanged, readMarks, toggleFavourite } from '../session/userData';
import { playingItemAtom } from './playingItemAtom';

/** The server soon tells what it has made of the end. */
const TOLD_WITHIN_MS = 10_000;

const isFavourite = (item: BaseItemDto) => readMarks(item).isFavorite === true;

/**
 * With the place, servers store the marks from when a song began, and so lose a heart that it was given while it played.
 * Then it gets that again after the end, whatever they tell: the news of the heart may hide those of the end.
 */
export function keepFavourites(): void {
  let playing: BaseItemDto | undefined;
  let wasFavourite = false;
  store.sub(playingItemAtom, () => {
    const next = store.get(playingItemAtom);
    if (next?.id === playing?.id) return;
    if (playing && isFavourite(playing) !== wasFavourite) keepFavourite(playing);
    playing = next;
    wasFavourite = next !== undefined && isFavourite(next);
  });
}

function keepFavourite(item: BaseItemDto): void {
  const wanted = isFavourite(item);
  const stop = onUserDataChanged(changed => {
    if (!changed.some(({ itemId }) => itemId === item.id)) return;
    stop();
    void toggleFavourite(item, wanted);
  });
  setTimeout(stop, TOLD_WITHIN_MS);
}
