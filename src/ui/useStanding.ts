import { type RefObject, useLayoutEffect, useState } from 'react';
import { useIsLasting } from './useIsLasting';

/** Nobody has read a page yet that comes into view. */
const APPEARS_WITHIN_MS = 300;

/**
 * What a row shows. Where the answer of a slow server is that there is nothing, the room of what stood there until then
 * stays as long as it is in sight: the rows below would jump.
 */
export function useStanding<T>(
  row: RefObject<HTMLElement | null>,
  shown: T | undefined,
  isLoading: boolean,
): T | undefined {
  const [standing, setStanding] = useState<T>();
  const hasStood = useIsLasting(isLoading && shown !== undefined, APPEARS_WITHIN_MS);
  const isGone = shown === undefined;
  if (!isGone) {
    const next = hasStood ? shown : undefined; // what is taken away later goes at once: the user has seen to it
    if (next !== standing) setStanding(next);
  }
  const isKept = isGone && standing !== undefined;
  useLayoutEffect(() => {
    if (!isKept) return;
    const leave = () => setStanding(undefined);
    const room = row.current;
    if (!room?.matches(':has(~ section)')) return leave(); // nothing stands below
    room.style.visibility = 'hidden';
    const observer = new IntersectionObserver(notices => notices.at(-1)!.isIntersecting || leave());
    observer.observe(room);
    return () => {
      observer.disconnect();
      room.style.visibility = '';
      leave(); // whoever comes back to the page finds it as it is
    };
  }, [isKept, row]);
  return shown ?? (isKept ? standing : undefined);
}
