import { useEffect, useState } from 'react';

const LEAVES_IN_MS = 1000;

/** What is there, and for a moment what was there before: to be seen leaving. */
export function useLeaving<T extends object>(thing: T | undefined): T | undefined {
  const [last, setLast] = useState(thing);
  if (thing && thing !== last) setLast(thing);
  useEffect(() => {
    if (thing) return;
    const timer = setTimeout(setLast, LEAVES_IN_MS, undefined);
    return () => clearTimeout(timer);
  }, [thing]);
  return last;
}
