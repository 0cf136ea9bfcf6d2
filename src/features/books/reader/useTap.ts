import { useEffect, useEffectEvent, useRef } from 'react';

/** So long after a tap a second one makes it a double tap. */
const DOUBLE_TAP_MS = 250;

/** Hears a single tap or click on the pages. A double one is the pages' own, and links and words keep theirs. */
export function useTap(act: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useEffectEvent(act);
  useEffect(() => () => clearTimeout(timer.current), []);
  return {
    onClick(event: { defaultPrevented: boolean }) {
      clearTimeout(timer.current);
      if (!event.defaultPrevented) timer.current = setTimeout(() => latest(), DOUBLE_TAP_MS);
    },
    onDoubleClick: () => clearTimeout(timer.current),
  };
}
