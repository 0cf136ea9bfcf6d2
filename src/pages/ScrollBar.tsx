import { useLayoutEffect, useRef } from 'react';
import styles from './ScrollBar.module.css';

/**
 * Lies over the page before it. The bar that some browsers have would take a strip from the page instead, where pictures
 * and rows end too early. It is the browser's own too, but of a box without content.
 */
export function ScrollBar() {
  const ref = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const bar = ref.current!;
    if (bar.offsetWidth === bar.clientWidth) return; // here, bars lie over the pages by themselves
    const page = bar.previousElementSibling as HTMLElement;
    page.style.scrollbarWidth = 'none';
    // Each hears of its own move a frame late, when the other may be further on.
    let pageWas = 0;
    let barWas = 0;
    const remember = () => {
      pageWas = page.scrollTop;
      barWas = bar.scrollTop;
    };
    const moveBar = () => {
      if (page.scrollTop === pageWas) return;
      bar.scrollTop = page.scrollTop;
      remember();
    };
    const movePage = () => {
      if (bar.scrollTop === barWas) return;
      page.scrollTo({ top: bar.scrollTop, behavior: 'instant' });
      remember();
    };
    const measure = () => {
      (bar.firstElementChild as HTMLElement).style.height = `${page.scrollHeight}px`;
      bar.scrollTop = page.scrollTop;
      remember();
    };
    const sizes = new ResizeObserver(measure);
    const observeContent = () => {
      for (const part of [page, ...page.children]) sizes.observe(part);
    };
    const parts = new MutationObserver(observeContent);
    observeContent();
    parts.observe(page, { childList: true });
    page.addEventListener('scroll', moveBar, { passive: true });
    bar.addEventListener('scroll', movePage, { passive: true });
    return () => {
      sizes.disconnect();
      parts.disconnect();
      page.removeEventListener('scroll', moveBar);
      bar.removeEventListener('scroll', movePage);
    };
  }, []);
  return (
    <div ref={ref} className={styles.bar} tabIndex={-1} aria-hidden data-scroll-bar="">
      <div />
    </div>
  );
}
