import type { Place } from '../../../../playback/windows/readWindowPlace';

const RATIO = 16 / 9;

/**
 * Where a film's window is once it takes this share of the screen's width. The corner next to the screen's own stays, as
 * far as all of the window can be seen.
 */
export function sizeWindow({ left, top, width, height }: Place, screen: Place, share: number): Place {
  const [right, bottom] = [left + width, top + height];
  const isLeft = (left + right) / 2 < screen.left + screen.width / 2;
  const isTop = (top + bottom) / 2 < screen.top + screen.height / 2;
  const size = { width: screen.width * share, height: (screen.width * share) / RATIO };
  const keepWithin = (start: number, length: number, from: number, space: number) =>
    Math.max(from, Math.min(start, from + space - length));
  return {
    left: keepWithin(isLeft ? left : right - size.width, size.width, screen.left, screen.width),
    top: keepWithin(isTop ? top : bottom - size.height, size.height, screen.top, screen.height),
    ...size,
  };
}
