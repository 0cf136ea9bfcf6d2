import { useEffect, useState } from 'react';

const SCROLLING_MS = 100;
const STAYED_MS = 300;
let scrolledAt = Number.NEGATIVE_INFINITY;
const noteScroll = () => {
  scrolledAt = performance.now();
};
document.addEventListener('scroll', noteScroll, { capture: true, passive: true });

/** False for what flies past: its picture would cost time and memory, and nobody would see it. */
export function useHasStayed(): boolean {
  const [hasStayed, setStayed] = useState(() => performance.now() - scrolledAt > SCROLLING_MS);
  useEffect(() => {
    if (hasStayed) return;
    const timer = setTimeout(setStayed, STAYED_MS, true);
    return () => clearTimeout(timer);
  }, [hasStayed]);
  return hasStayed;
}
