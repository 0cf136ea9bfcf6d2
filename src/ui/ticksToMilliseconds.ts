const TICKS_PER_MILLISECOND = 10_000;

/** Servers count time in ticks of 100 nanoseconds. Halves are rounded away from zero. */
export function ticksToMilliseconds(ticks: number): number {
  return Math.sign(ticks) * Math.round(Math.abs(ticks) / TICKS_PER_MILLISECOND);
}
