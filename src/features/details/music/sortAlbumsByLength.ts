import type { BaseItemDto } from '../../../api/jellyfin/models';
import { TICKS_PER_SECOND } from '../../../common/ticks';

const TICKS_PER_MINUTE = 60 * TICKS_PER_SECOND;
const LONGEST_SINGLE = 10 * TICKS_PER_MINUTE;
const LONGEST_EP = 30 * TICKS_PER_MINUTE;

/** Servers don't tell albums, EPs and singles apart, but their length does. */
export function sortAlbumsByLength(discography: readonly BaseItemDto[]) {
  const ofLength = (over: number, upTo: number) =>
    discography.filter(({ runTimeTicks, cumulativeRunTimeTicks }) => {
      const length = runTimeTicks ?? cumulativeRunTimeTicks ?? 0;
      return length > over && length <= upTo;
    });
  return {
    albums: ofLength(LONGEST_EP, Infinity),
    eps: ofLength(LONGEST_SINGLE, LONGEST_EP),
    singles: ofLength(-Infinity, LONGEST_SINGLE),
  };
}
