import type { Direction } from './keys';

export type Box = Pick<DOMRect, 'left' | 'right' | 'top' | 'bottom'>;

/** A control may overlap the next one by this part of its size: on a television it grows under the focus. */
const GROWTH = 0.08;
const TOLERANCE_PX = 4;

/**
 * What lies in that direction, the best first. Left and Right lead only along the same line; Up and Down to the nearest
 * line, and there to what lies straight ahead.
 */
export function rankNeighbours<T extends { box: Box }>(candidates: T[], from: Box, direction: Direction): T[] {
  const ahead = candidates
    .map(candidate => ({ candidate, ...measure(candidate.box, from, direction) }))
    .filter(({ isAhead }) => isAhead)
    .sort((a, b) => a.near - b.near);
  const isSideways = direction === 'left' || direction === 'right';
  if (isSideways) return ahead.filter(({ aside }) => aside === 0).map(({ candidate }) => candidate);

  const endOfLine = ahead[0]?.far ?? 0;
  const line = ahead.filter(({ near }) => near < endOfLine).sort((a, b) => a.aside - b.aside || a.turn - b.turn);
  const beyond = ahead.filter(({ near }) => near >= endOfLine);
  return [...line, ...beyond].map(({ candidate }) => candidate);
}

function measure(to: Box, from: Box, direction: Direction) {
  const [near, far] = {
    left: [from.left - to.right, from.left - to.left],
    right: [to.left - from.right, to.right - from.right],
    up: [from.top - to.bottom, from.top - to.top],
    down: [to.top - from.bottom, to.bottom - from.bottom],
  }[direction] as [number, number];
  const isSideways = direction === 'left' || direction === 'right';
  const [start, end] = isSideways ? (['top', 'bottom'] as const) : (['left', 'right'] as const);
  const first = !isSideways && document.dir === 'rtl' ? end : start;
  const size = isSideways ? from.right - from.left : from.bottom - from.top;
  return {
    isAhead: near > -TOLERANCE_PX - size * GROWTH && far > 0,
    near,
    far,
    /** How far it lies beside the way; nothing where it stands on it. */
    aside: Math.max(0, from[start] - to[end], to[start] - from[end]),
    /** From the middle of one to the middle of the other, or where it is less, between where their lines begin. */
    turn: Math.min(Math.abs(from[start] + from[end] - to[start] - to[end]) / 2, Math.abs(from[first] - to[first])),
  };
}
