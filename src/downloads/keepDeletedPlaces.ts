import { downloadNewsAtom, store } from '../core/host';
import { keepPlace } from '../playback/places/untoldPlaces';

/** Who has watched a download without the server, and deleted it, has still watched it. */
export function keepDeletedPlaces(): void {
  let known = store.get(downloadNewsAtom);
  store.sub(downloadNewsAtom, () => {
    const news = store.get(downloadNewsAtom);
    const gone = [...known.values()].filter(({ itemId }) => !news.has(itemId));
    known = news;
    for (const { itemId, versionOf = itemId, places = [] } of gone)
      for (const place of places) keepPlace(versionOf, place);
  });
}
