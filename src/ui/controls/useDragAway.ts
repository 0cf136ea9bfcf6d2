import { type PointerEvent, type RefObject, useRef } from 'react';

const FLING_PX_PER_SECOND = 700;

/**
 * Lets a finger draw an element back to its edge of the window, and away where it is flung or drawn past half its size. What
 * it takes hold of needs "touch-action: none", else the browser takes the finger for its own.
 */
export function useDragAway(target: RefObject<HTMLElement | null>, onAway: () => void) {
  const start = useRef<{ x: number; y: number; time: number; way: Way }>(undefined);
  const distanceTo = ({ clientX, clientY }: PointerEvent) => {
    const { x, y, way } = start.current!;
    return Math.max(0, (clientX - x) * way.across + (clientY - y) * way.down);
  };
  const end = (event: PointerEvent, mayGo: boolean) => {
    const element = target.current;
    if (!start.current || !element) return;
    const { time, way } = start.current;
    const distance = distanceTo(event);
    const speed = (distance / (event.timeStamp - time)) * 1000;
    start.current = undefined;
    element.style.transform = element.style.transition = '';
    const size = way.down ? element.offsetHeight : element.offsetWidth;
    if (mayGo && (distance > size / 2 || speed >= FLING_PX_PER_SECOND)) onAway();
  };
  return {
    onPointerDown(event: PointerEvent) {
      if (event.pointerType === 'mouse' || !target.current) return;
      event.currentTarget.setPointerCapture(event.pointerId);
      start.current = { x: event.clientX, y: event.clientY, time: event.timeStamp, way: wayOut(target.current) };
    },
    onPointerMove(event: PointerEvent) {
      if (!start.current || !target.current) return;
      const { across, down } = start.current.way;
      const distance = distanceTo(event);
      target.current.style.transition = 'none';
      target.current.style.transform = `translate(${across * distance}px, ${down * distance}px)`;
    },
    onPointerUp: (event: PointerEvent) => end(event, true),
    onPointerCancel: (event: PointerEvent) => end(event, false),
  };
}

interface Way {
  across: -1 | 0 | 1;
  down: 0 | 1;
}

/** To the side for what lies at one side alone, else down. Only the window's width is told in whole pixels. */
function wayOut(element: HTMLElement): Way {
  const { left, right } = element.getBoundingClientRect();
  const [isAtLeft, isAtRight] = [left <= 0, Math.ceil(right) >= window.innerWidth];
  if (isAtLeft === isAtRight) return { across: 0, down: 1 };
  return { across: isAtRight ? 1 : -1, down: 0 };
}
