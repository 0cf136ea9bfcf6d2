/** Servers count time in ticks of 100 nanoseconds. */
export const TICKS_PER_MS = 10_000;
export const TICKS_PER_SECOND = 1000 * TICKS_PER_MS;

/** Halves are rounded away from zero. */
export function ticksToMilliseconds(ticks: number): number {
  return Math.sign(ticks) * Math.round(Math.abs(ticks) / TICKS_PER_MS);
}

/** Whole milliseconds, as servers keep a place. */
export const secondsToTicks = (seconds: number): number => Math.trunc(seconds * 1000) * TICKS_PER_MS;
