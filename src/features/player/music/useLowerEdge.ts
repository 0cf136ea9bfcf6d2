import { useLayoutEffect, useRef } from 'react';

/** As long as the element stands at the lower edge of the window, all else keeps clear of it: "--bottom" is its height. */
export function useLowerEdge(isThere: boolean) {
  const element = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    if (!isThere) return;
    const { style } = document.documentElement;
    const observer = new ResizeObserver(() => style.setProperty('--bottom', `${element.current!.offsetHeight}px`));
    observer.observe(element.current!);
    return () => {
      observer.disconnect();
      style.removeProperty('--bottom');
    };
  }, [isThere]);
  return element;
}
