import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** True for a while after something was done, and for as long as something is in hand. */
export function useActivity(lastsMs: number, isInHand: () => boolean) {
  const [isActive, setActive] = useState(true);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const end = () => {
    clearTimeout(timer.current);
    if (isInHand()) note();
    else setActive(false);
  };
  const note = () => {
    setActive(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(end, lastsMs);
  };
  const begin = useEffectEvent(note);
  useEffect(() => {
    begin();
    return () => clearTimeout(timer.current);
  }, []);
  return { isActive, note, end };
}
