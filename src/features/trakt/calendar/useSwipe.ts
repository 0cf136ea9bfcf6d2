import { type PointerEvent, useRef } from 'react';

const SWIPE_PX = 60;

/** A finger draws the next one in from the side, which is 1, or the one before. Its place needs "touch-action: pan-y". */
export function useSwipe(turn: (by: 1 | -1) => void) {
  const start = useRef<number>(undefined);
  return {
    onPointerDown: ({ pointerType, isPrimary, clientX }: PointerEvent) => {
      start.current = pointerType === 'touch' && isPrimary ? clientX : undefined;
    },
    onPointerCancel: () => {
      start.current = undefined; // the page scrolls instead
    },
    onPointerUp: ({ clientX }: PointerEvent) => {
      const moved = clientX - (start.current ?? clientX);
      start.current = undefined;
      if (Math.abs(moved) > SWIPE_PX) turn(moved < 0 ? 1 : -1);
    },
  };
}
