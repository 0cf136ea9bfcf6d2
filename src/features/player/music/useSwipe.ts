import { type PointerEvent, useRef } from 'react';

const SWIPE_PX = 40;

/** Hears a finger that moves up or down, anywhere but in what moves with it by itself. */
export function useSwipe(onSwipe: (isUp: boolean) => void) {
  const start = useRef<number>(undefined);
  const end = () => {
    start.current = undefined;
  };
  return {
    onPointerDown({ isPrimary, pointerType, target, clientY }: PointerEvent) {
      const isFree = !(target as Element).closest('input, dialog, [popover], [data-scroller]');
      start.current = isPrimary && pointerType === 'touch' && isFree ? clientY : undefined;
    },
    onPointerMove({ clientY }: PointerEvent) {
      const way = (start.current ?? clientY) - clientY;
      if (Math.abs(way) < SWIPE_PX) return;
      end();
      onSwipe(way > 0);
    },
    onPointerUp: end,
    onPointerCancel: end,
  };
}
