const NEXT_TAP_WITHIN_MS = 400;

export interface Tap {
  readonly side: 'left' | 'right';
  /** Soon after each other, on the same side of the picture. */
  readonly times: number;
  readonly atMs: number;
}

/** Each tap counts at once: to wait for a second one would make the first slow. */
export function countTap(before: Tap | undefined, { clientX, timeStamp }: MouseEvent): Tap {
  const side = clientX > innerWidth / 2 ? 'right' : 'left';
  const isAgain = before?.side === side && timeStamp - before.atMs <= NEXT_TAP_WITHIN_MS;
  return { side, times: isAgain ? before.times + 1 : 1, atMs: timeStamp };
}
