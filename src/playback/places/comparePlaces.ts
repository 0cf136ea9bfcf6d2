import type { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { TICKS_PER_SECOND } from '../../common/ticks';
import type { DownloadPlace } from '../../platform/Downloads';

/** Past this share of a file servers hold it to be seen, and forget the place. */
export const SEEN_FROM = 0.9;
/** Before this one they hold it not to be begun. */
export const BEGUN_SHARE = 0.05;
/** The tenth part of an audio book may be an hour: of that they keep the place until shortly before its end. */
const AUDIO_BOOK_END_TICKS = 300 * TICKS_PER_SECOND;

/** Whether who has left an item there has seen it to its end. */
export function isSeenAt({ type, runTimeTicks = Number.POSITIVE_INFINITY }: BaseItemDto, positionTicks: number) {
  const share = SEEN_FROM * runTimeTicks;
  return positionTicks >= (type === 'audioBook' ? Math.max(share, runTimeTicks - AUDIO_BOOK_END_TICKS) : share);
}

/**
 * Whose place of an item is the newer one. Nobody's where both know the same, or nothing.
 *
 * What is done about places, here and elsewhere, has its reasons in what servers do with one:
 * - They date it by when the film began, not by when it was left.
 * - They take a film for seen where they have heard of its start and never of its end.
 * - What is silent for some minutes they end by themselves, and take its place for newer than what another device has told
 *   meanwhile.
 * - Where a film has played during a scan, newer ones tell its place from before that to whoever asks for the item alone.
 *   In a list, as `findItems` asks for it, they have the right one. With the film's next heart they store the old one
 *   again, unless `createUserData` mends that.
 */
export function comparePlaces(
  here: Omit<DownloadPlace, 'userId'> | undefined,
  { playbackPositionTicks = 0, lastPlayedDate }: UserItemDataDto,
): 'here' | 'server' | undefined {
  const playedAtMs = lastPlayedDate ? Date.parse(lastPlayedDate) : 0;
  if (!here) return playedAtMs > 0 || playbackPositionTicks > 0 ? 'server' : undefined;
  if (here.isTold) return here.positionTicks === playbackPositionTicks ? undefined : 'server';
  return here.leftAtMs < playedAtMs ? 'server' : 'here';
}
