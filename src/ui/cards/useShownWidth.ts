import { type RefCallback, useCallback, useState } from 'react';

/** Pictures come in a few sizes, so that the same file serves many places. */
const WIDTHS = [0, 100, 130, 170, 220, 290, 380, 500, 650, 850, 1100, 1450, 1900, 2500];
const WIDEST = 3840;

const SCROLLING_MS = 100;
const STAYED_MS = 300;
let scrolledAt = Number.NEGATIVE_INFINITY;
const noteScroll = () => {
  scrolledAt = performance.now();
};

const listeners = new WeakMap<Element, (width: number) => void>();
/** One for all: it tells sizes that the browser has worked out anyway, so that no frame waits for them. */
let observer: ResizeObserver | undefined;
const tellWidths: ResizeObserverCallback = entries => {
  for (const { target, devicePixelContentBoxSize } of entries) {
    listeners.get(target)?.(devicePixelContentBoxSize[0]!.inlineSize);
  }
};

/**
 * How wide a picture has to be for the element that gets the ref, in points of the screen. Nothing for what flies past: its
 * picture would cost time and memory, and nobody would see it.
 */
export function useShownWidth(): [width: number, ref: RefCallback<HTMLElement>] {
  const [width, setWidth] = useState(0);
  const ref = useCallback((place: HTMLElement) => {
    document.addEventListener('scroll', noteScroll, { capture: true, passive: true }); // the same one is there once
    listeners.set(place, shown => {
      const next = WIDTHS.find(each => each >= shown) ?? WIDEST;
      setWidth(old => Math.max(old, next)); // a smaller one would only cost another request
    });
    observer ??= new ResizeObserver(tellWidths);
    const observe = () => observer?.observe(place, { box: 'device-pixel-content-box' });
    const isScrolling = performance.now() - scrolledAt < SCROLLING_MS;
    const timer = isScrolling ? setTimeout(observe, STAYED_MS) : observe();
    return () => {
      clearTimeout(timer ?? undefined);
      observer?.unobserve(place);
    };
  }, []);
  return [width, ref];
}
