import type { Item } from '../catalogue/Library';
import type { Marks } from './Sample';

/** Somebody who stops this early has not begun, and who stops this late has seen it all. */
const BEGUN_FROM = 0.05;
const PLAYED_FROM = 0.9;

/**
 * How the marks change when a client tells where it is. Songs have no position: they begin anew each time. A book keeps
 * each one, and only its reader knows when it is read.
 */
export function planMarks(item: Item, positionTicks: number): Partial<Marks> {
  const runTimeTicks = Number(item.RunTimeTicks ?? 0);
  if (item.Type === 'Audio' || runTimeTicks === 0) return { PlaybackPositionTicks: 0 };
  if (item.Type === 'Book') return { PlaybackPositionTicks: positionTicks };
  const share = positionTicks / runTimeTicks;
  if (share > PLAYED_FROM) return { PlaybackPositionTicks: 0, Played: true };
  return { PlaybackPositionTicks: share < BEGUN_FROM ? 0 : positionTicks };
}
