import type { BaseItemDto, TrickplayInfo } from '../../../../api/jellyfin/models';

const SHARE_OF_SCREEN = 0.2;

/** The largest pictures that a part of the screen can show in full, else the smallest. */
export function chooseSize({ trickplay }: BaseItemDto, sourceId: string): TrickplayInfo | undefined {
  const mostWidth = screen.width * devicePixelRatio * SHARE_OF_SCREEN;
  const sizes = Object.values(trickplay?.[sourceId] ?? {})
    .filter(size => size !== null)
    .toSorted((a, b) => (a.width ?? 0) - (b.width ?? 0));
  return sizes.findLast(({ width = 0 }) => width <= mostWidth) ?? sizes[0];
}
