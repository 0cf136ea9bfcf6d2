import { type PointerEvent, type RefObject, useRef } from 'react';

/** What a hand that only wants to press may move. */
const LEAST_PX = 50;

/**
 * Lets a finger turn pages sideways. While it does, the element has `data-dragged`, and `--drag` says how far it has come.
 * The element needs `touch-action: pan-y`.
 */
export function useSwipe(target: RefObject<HTMLElement | null>, onTurn: (by: 1 | -1) => void) {
  const startX = useRef<number>(undefined);
  const letGo = (event: PointerEvent, mayTurn: boolean) => {
    const element = target.current;
    if (startX.current === undefined || !element) return;
    const distance = event.clientX - startX.current;
    startX.current = undefined;
    delete element.dataset.dragged;
    element.style.removeProperty('--drag');
    if (mayTurn && Math.abs(distance) >= LEAST_PX) onTurn(distance < 0 === element.matches(':dir(ltr)') ? 1 : -1);
  };
  return {
    onPointerDown(event: PointerEvent) {
      if (event.pointerType !== 'mouse' && event.isPrimary) startX.current = event.clientX;
    },
    onPointerMove(event: PointerEvent) {
      if (startX.current === undefined || !target.current) return;
      target.current.dataset.dragged = '';
      target.current.style.setProperty('--drag', `${event.clientX - startX.current}px`);
    },
    onPointerUp: (event: PointerEvent) => letGo(event, true),
    onPointerCancel: (event: PointerEvent) => letGo(event, false),
  };
}
