import { type PointerEvent, type RefObject, useRef } from 'react';

const FLING_PX_PER_SECOND = 700;

/** Lets a finger draw an element down, and away where it is flung or drawn past half its height. */
export function useDragDown(target: RefObject<HTMLElement | null>, onAway: () => void) {
  const start = useRef<{ y: number; time: number }>(undefined);
  const end = (event: PointerEvent, mayGo: boolean) => {
    const element = target.current;
    if (!start.current || !element) return;
    const distance = event.clientY - start.current.y;
    const speed = (distance / (event.timeStamp - start.current.time)) * 1000;
    start.current = undefined;
    element.style.transform = element.style.transition = '';
    if (mayGo && (distance > element.offsetHeight / 2 || (distance > 0 && speed >= FLING_PX_PER_SECOND))) onAway();
  };
  return {
    onPointerDown(event: PointerEvent) {
      if (event.pointerType === 'mouse') return;
      event.currentTarget.setPointerCapture(event.pointerId);
      start.current = { y: event.clientY, time: event.timeStamp };
    },
    onPointerMove(event: PointerEvent) {
      if (!start.current || !target.current) return;
      target.current.style.transition = 'none';
      target.current.style.transform = `translateY(${Math.max(0, event.clientY - start.current.y)}px)`;
    },
    onPointerUp: (event: PointerEvent) => end(event, true),
    onPointerCancel: (event: PointerEvent) => end(event, false),
  };
}
