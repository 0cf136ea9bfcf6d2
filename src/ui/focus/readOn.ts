import type { Box } from './rankNeighbours';

/** How much of the view a step goes on: the last lines stay, so that nobody loses theirs. */
const STEP = 0.8;

/**
 * Words marked with data-words can be longer than the view, and nothing in them takes the focus. So the page goes through
 * them before the focus leaves `element` for the `next` one. False when they have been read, or don't lie between.
 */
export function readOn(
  element: HTMLElement,
  next: Box | undefined,
  direction: 'up' | 'down',
  behavior: ScrollBehavior,
): boolean {
  const scroller = element.closest<HTMLElement>('[data-scroller]');
  if (!scroller) return false;
  const view = scroller.getBoundingClientRect();
  const from = element.getBoundingClientRect();
  const step = view.height * STEP;
  const padding = Number.parseFloat(getComputedStyle(scroller).scrollPaddingTop) || 0;

  const measureRest = (words: Box): number => {
    if (direction === 'down') {
      const isBetween = words.top >= from.top && words.bottom <= (next?.top ?? Infinity);
      return isBetween ? words.bottom - view.bottom : 0;
    }
    const wasLeftBehind = from.top <= words.top && from.bottom < view.top;
    if (wasLeftBehind) return view.top + padding - from.top;
    const isBetween = words.bottom <= from.bottom && words.top >= (next?.bottom ?? -Infinity);
    return isBetween ? view.top + padding - words.top : 0;
  };
  const rest = [...scroller.querySelectorAll('[data-words]')]
    .map(words => words.getBoundingClientRect())
    .filter(({ height }) => height > step)
    .map(measureRest)
    .find(rest => rest > 1);
  if (!rest) return false;
  const distance = Math.min(step, rest);
  scroller.scrollBy({ top: direction === 'down' ? distance : -distance, behavior });
  return true;
}
