const SHARE_OF_SCREEN = 0.2;

/** Of the largest pictures that a part of the screen can show in full, else of the smallest. */
export function chooseWidth(widths: readonly number[]): number | undefined {
  const most = screen.width * devicePixelRatio * SHARE_OF_SCREEN;
  const sorted = widths.toSorted((a, b) => a - b);
  return sorted.findLast(width => width <= most) ?? sorted[0];
}
