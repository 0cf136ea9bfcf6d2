import { type PointerEvent, type TouchEvent, useRef } from 'react';

const LONG_PRESS_MS = 500;
/** Also for a finger that something on the element has taken for itself, such as to draw it to another place. */
const NOT_DOWN = { startedAt: Infinity, wasLong: false };

/**
 * Acts when a finger is lifted that has rested on the element; what lies below is not pressed then. One that scrolls is no
 * longer on it.
 */
export function useLongPress(onLongPress: ((event: PointerEvent<HTMLElement>) => void) | undefined) {
  const press = useRef(NOT_DOWN);
  return {
    onPointerDown({ timeStamp }: PointerEvent<HTMLElement>) {
      press.current = { startedAt: timeStamp, wasLong: false };
    },
    onPointerUp(event: PointerEvent<HTMLElement>) {
      const isLong = event.pointerType === 'touch' && event.timeStamp - press.current.startedAt >= LONG_PRESS_MS;
      press.current = NOT_DOWN;
      if (!isLong || !onLongPress) return;
      press.current = { ...NOT_DOWN, wasLong: true };
      onLongPress(event);
    },
    // The browser would send a click after it, which opens the page or closes a menu that has just opened.
    onTouchEnd(event: TouchEvent) {
      if (press.current.wasLong) event.preventDefault();
    },
  };
}
