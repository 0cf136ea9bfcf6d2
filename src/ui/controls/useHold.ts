import { type KeyboardEvent, type MouseEvent, useEffect, useRef } from 'react';
import { isSelect } from '../focus';

const BEGINS_AFTER_MS = 400;
const EVERY_MS = 60;

/** A press acts once. Held, by finger, mouse or key, it goes on until it is let go. */
export function useHold(act: () => void) {
  const latest = useRef(act);
  useEffect(() => {
    latest.current = act;
  });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const hasRepeated = useRef(false);
  const release = () => clearTimeout(timer.current);
  useEffect(() => release, []);
  const repeat = () => {
    hasRepeated.current = true;
    latest.current();
    timer.current = setTimeout(repeat, EVERY_MS);
  };
  return {
    onPointerDown() {
      release();
      hasRepeated.current = false;
      timer.current = setTimeout(repeat, BEGINS_AFTER_MS);
    },
    onPointerUp: release,
    onPointerLeave: release,
    onPointerCancel: release,
    onKeyDown(event: KeyboardEvent) {
      if (!event.repeat || !isSelect(event)) return;
      event.preventDefault(); // its release doesn't count as well
      latest.current();
    },
    onClick({ detail }: MouseEvent) {
      if (detail === 0 || !hasRepeated.current) latest.current();
    },
  };
}
