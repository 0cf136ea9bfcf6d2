import type { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { askedAt } from '../../api/jellyfin/operations/askedAt';
import { placedDownloadsAtom, store } from '../../core/host';
import { accountAtom } from '../../session/accountAtom';
import { serverStateAtom } from '../../session/session';
import { isBook } from '../targets/createBookReader';
import { isSeenAt } from './comparePlaces';

/**
 * The user's marks of an item, with the place where they have left its download if that is the newer one: without the
 * server, the marks that are known may be of an earlier day.
 */
export function addPlaceHere(
  item: BaseItemDto,
  marks: UserItemDataDto,
  download = store.get(placedDownloadsAtom).get(item.id ?? ''),
): UserItemDataDto {
  const userId = store.get(accountAtom)?.userId;
  const place = download?.places?.find(each => each.userId === userId);
  if (!place || item.type === 'audio') return marks;
  const isStored = marks === item.userData && askedAt(marks) <= 0; // they came with the download
  if (place.isTold && !isStored && store.get(serverStateAtom) === 'reachable') return marks; // it knows what came since
  // A server dates a place by when the film began, so marks from while it still played may have the same date.
  if (marks.lastPlayedDate && place.leftAtMs < Date.parse(marks.lastPlayedDate)) return marks;
  const { runTimeTicks = Number.POSITIVE_INFINITY } = item;
  const isSeen = !isBook(item) && isSeenAt(item, place.positionTicks);
  const playbackPositionTicks = isSeen ? 0 : place.positionTicks;
  return {
    ...marks,
    played: isSeen || (place.isSeen ?? marks.played),
    playbackPositionTicks,
    playedPercentage: (100 * playbackPositionTicks) / runTimeTicks,
    lastPlayedDate: new Date(place.leftAtMs).toISOString() as `${string}Z`,
  };
}
