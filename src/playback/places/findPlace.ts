import type { BaseItemDto } from '../../api/jellyfin/models';
import { ticksToMilliseconds } from '../../common/ticks';
import { placedDownloadsAtom, store } from '../../core/host';
import { accountAtom } from '../../session/accountAtom';
import { isBook } from '../targets/createBookReader';
import { isSeenAt } from './comparePlaces';

/** Where the user has left a download, in seconds. Songs begin anew, and so does what was seen to its end, but for books. */
export function findPlace(item: BaseItemDto): number {
  const { id = '', userData } = item;
  if (item.type === 'audio') return 0;
  const userId = store.get(accountAtom)?.userId;
  const places = store.get(placedDownloadsAtom).get(id)?.places ?? [];
  const [newest] = places
    .filter(place => place.userId === userId || !place.userId || !userId)
    .toSorted((one, other) => other.leftAtMs - one.leftAtMs);
  const ticks = newest?.positionTicks ?? userData?.playbackPositionTicks ?? 0;
  return isBook(item) || !isSeenAt(item, ticks) ? ticksToMilliseconds(ticks) / 1000 : 0;
}
