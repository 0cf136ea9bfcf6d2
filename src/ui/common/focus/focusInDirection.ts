import { areaOf, focusedElement, giveFocus, listFocusable } from './elements';
import type { Direction } from './keys';
import { type Box, rankNeighbours } from './rankNeighbours';

/**
 * Moves the focus inside its area and scrolls along; false when nothing lies there. A smooth scroll would start again
 * with each step of a held key and fall behind it.
 */
export function focusInDirection(direction: Direction, isHeldDown = false): boolean {
  const element = focusedElement();
  if (!element) return false;
  const isSideways = direction === 'left' || direction === 'right';
  const row = isSideways ? element.closest<HTMLElement>('[data-line]') : null; // no need to measure the whole page
  const others = listFocusable(row ?? areaOf(element) ?? document).filter(other => other.element !== element);
  const next = rankNeighbours(others, element.getBoundingClientRect(), direction).find(it => giveFocus(it.element));
  if (!next) return false;

  const isSmooth = !isHeldDown && !matchMedia('(prefers-reduced-motion: reduce)').matches;
  const behavior = isSmooth ? 'smooth' : 'instant';
  next.element.scrollIntoView({ block: 'nearest', inline: 'nearest', behavior });
  if (!isSideways && rankNeighbours(others, next.box, direction).length === 0)
    showEdge(next.element, next.box, direction, behavior);
  return true;
}

/** Beyond the last control there may still be words to read, such as the page's title. */
function showEdge(element: HTMLElement, box: Box, direction: Direction, behavior: ScrollBehavior): void {
  const scroller = element.closest<HTMLElement>('[data-scroller]');
  if (!scroller) return;
  const view = scroller.getBoundingClientRect();
  const { scrollPaddingTop, scrollPaddingBottom } = getComputedStyle(scroller);
  // As far as the focused element stays in view.
  const top =
    direction === 'up'
      ? Math.max(0, scroller.scrollTop + box.bottom - view.bottom + Number.parseFloat(scrollPaddingBottom))
      : scroller.scrollTop + box.top - view.top - Number.parseFloat(scrollPaddingTop);
  scroller.scrollTo({ top, behavior });
}
