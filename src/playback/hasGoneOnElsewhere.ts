import type { UserItemDataDto } from '../api/jellyfin/models';
import { comparePlaces } from './comparePlaces';

/** So long after it has heard of a beginning, a server tells of that as if another device had begun. */
const ECHO_MS = 3000;

/** Where something rests on this device. */
interface PlaceHere {
  readonly positionTicks: number;
  /** Since then it rests there. */
  readonly movedAtMs: number;
  /** When the server had heard of its beginning, by which it dates the place. */
  readonly begunAtMs?: number;
  /** When the server had heard of this place, by `performance.now()`. Absent where it was told an earlier one. */
  readonly knownAt?: number;
}

/** Whether the user has gone on with it on another device meanwhile, by what the server has told at `toldAt`. */
export function hasGoneOnElsewhere(here: PlaceHere, marks: UserItemDataDto, toldAt: number): boolean {
  const { positionTicks, movedAtMs, begunAtMs = Infinity, knownAt = Infinity } = here;
  if (Date.now() < begunAtMs + ECHO_MS) return false;
  if (comparePlaces({ positionTicks, leftAtMs: Math.max(movedAtMs, begunAtMs) }, marks) === 'server') return true;
  // The date is that of a beginning, which may lie before the one here.
  const { playbackPositionTicks: ticks = 0 } = marks;
  return toldAt > knownAt && (ticks > positionTicks || ticks === 0); // seen, or marked
}
