import { type PointerEvent, type RefObject, useRef } from 'react';

/** What a hand that only wants to press may move. */
const LEAST_PX = 50;

/**
 * Lets a finger turn pages sideways. `--drag` on the element says how far it has come, until whoever turns the page
 * removes it. `data-back` says that it has left without turning. The element needs `touch-action: pan-y`.
 */
export function useSwipe(target: RefObject<HTMLElement | null>, onTurn: (by: 1 | -1) => void) {
  const startX = useRef<number>(undefined);
  const letGo = (event: PointerEvent, mayTurn: boolean) => {
    const element = target.current;
    if (startX.current === undefined || !element) return;
    const distance = event.clientX - startX.current;
    startX.current = undefined;
    if (mayTurn && Math.abs(distance) >= LEAST_PX)
      return onTurn(distance < 0 === element.matches(':dir(ltr)') ? 1 : -1);
    element.dataset.back = '';
    element.style.removeProperty('--drag');
  };
  return {
    onPointerDown(event: PointerEvent) {
      if (event.pointerType !== 'mouse' && event.isPrimary) startX.current = event.clientX;
    },
    onPointerMove(event: PointerEvent) {
      if (startX.current === undefined || !target.current) return;
      delete target.current.dataset.back;
      target.current.style.setProperty('--drag', `${event.clientX - startX.current}px`);
    },
    onPointerUp: (event: PointerEvent) => letGo(event, true),
    onPointerCancel: (event: PointerEvent) => letGo(event, false),
  };
}
