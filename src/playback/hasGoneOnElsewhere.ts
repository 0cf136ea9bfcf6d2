import type { UserItemDataDto } from '../api/jellyfin/models';
import { secondsToTicks } from '../common/ticks';
import { comparePlaces } from './comparePlaces';

/** So long after it has heard of a beginning, a server tells of that as if another device had begun. */
const ECHO_MS = 3000;
/** Many servers count on by themselves when they hear nothing more of what plays, for up to ten minutes. */
const COUNTED_TICKS = secondsToTicks(11 * 60);

/** Where something rests on this device. */
interface PlaceHere {
  readonly positionTicks: number;
  /** Since then it rests there. */
  readonly movedAtMs: number;
  /** When the server had heard of its beginning, by which it dates the place. */
  readonly begunAtMs?: number;
  /** When the server had heard of this place, by `performance.now()`. Absent where it was told an earlier one. */
  readonly knownAt?: number;
  /** From where on the server holds it to be seen. Absent where it knows that it rests here. */
  readonly seenFromTicks?: number;
}

/** Whether the user has gone on with it on another device meanwhile, by what the server has told at `toldAt`. */
export function hasGoneOnElsewhere(here: PlaceHere, marks: UserItemDataDto, toldAt: number): boolean {
  const { positionTicks, movedAtMs, begunAtMs = Infinity, knownAt = Infinity, seenFromTicks } = here;
  if (Date.now() < begunAtMs + ECHO_MS) return false;
  if (comparePlaces({ positionTicks, leftAtMs: Math.max(movedAtMs, begunAtMs) }, marks) === 'server') return true;
  // The date is that of a beginning, which may lie before the one here.
  const { playbackPositionTicks: ticks = 0, lastPlayedDate } = marks;
  const isCounted = // marked as unseen it has no date
    seenFromTicks !== undefined && lastPlayedDate && (ticks || seenFromTicks) <= positionTicks + COUNTED_TICKS;
  return toldAt > knownAt && (ticks > positionTicks || ticks === 0) && !isCounted; // seen, or marked
}
