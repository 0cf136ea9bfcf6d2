import { type RefObject, useLayoutEffect, useState } from 'react';

/** Pictures come in a few sizes, so that the same file serves many places. */
const WIDTHS = [0, 100, 130, 170, 220, 290, 380, 500, 650, 850, 1100, 1450, 1900, 2500];
const WIDEST = 3840;

const SCROLLING_MS = 100;
const STAYED_MS = 300;
let scrolledAt = Number.NEGATIVE_INFINITY;
const noteScroll = () => {
  scrolledAt = performance.now();
};

/**
 * How wide a picture has to be for the element, in points of the screen. Nothing for what flies past: its picture would cost
 * time and memory, and nobody would see it.
 */
export function useShownWidth(element: RefObject<HTMLElement | null>): number {
  const [width, setWidth] = useState(0);
  useLayoutEffect(() => {
    document.addEventListener('scroll', noteScroll, { capture: true, passive: true }); // the same one is there once
    const measure = () => {
      const shown = (element.current?.clientWidth ?? 0) * devicePixelRatio;
      const next = WIDTHS.find(each => each >= shown) ?? WIDEST;
      setWidth(old => Math.max(old, next)); // a smaller one would only cost another request
    };
    const isScrolling = performance.now() - scrolledAt < SCROLLING_MS; // then nothing may hold up the frame
    const isOpening = !isScrolling && element.current?.clientWidth === 0; // a dialog is shown after all that it holds is there
    const timer = isScrolling ? setTimeout(measure, STAYED_MS) : isOpening ? setTimeout(measure) : measure();
    window.addEventListener('resize', measure);
    return () => {
      clearTimeout(timer ?? undefined);
      window.removeEventListener('resize', measure);
    };
  }, [element]);
  return width;
}
