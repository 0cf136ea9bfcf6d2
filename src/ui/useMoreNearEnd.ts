import { type RefObject, useEffect, useEffectEvent } from 'react';

/** Asks for more of a list each time that its end comes near the view. `count` is how much of it is there. */
export function useMoreNearEnd(
  end: RefObject<HTMLElement | null>,
  hasMore: boolean,
  count: number,
  showMore: () => void,
): void {
  const grow = useEffectEvent(showMore);
  useEffect(() => {
    if (!hasMore) return;
    const root = end.current!.closest('[data-scroller]');
    // Of several notices at once, the last one tells how it is now.
    const growNearEnd = (notices: IntersectionObserverEntry[]) => notices.at(-1)?.isIntersecting && grow();
    const observer = new IntersectionObserver(growNearEnd, { root, rootMargin: '100%' });
    observer.observe(end.current!);
    return () => observer.disconnect();
  }, [end, hasMore, count]);
}
