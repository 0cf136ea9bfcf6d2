import { isStill } from '../isStill';
import { areaOf, focusedElement, giveFocus, isInView, listFocusable, rowOf } from './elements';
import type { Direction } from './keys';
import { type Box, rankNeighbours } from './rankNeighbours';
import { readOn } from './readOn';

/**
 * Moves the focus inside its area, and the page along. Where only words follow, such as the page's title, the page moves
 * alone. False when nothing lies there. A smooth scroll would start again with each step of a held key and fall behind.
 */
export function focusInDirection(direction: Direction, isHeldDown = false): boolean {
  const element = focusedElement();
  if (!element) return false;
  const isSideways = direction === 'left' || direction === 'right';
  const row = isSideways ? element.closest<HTMLElement>('[data-line]') : null; // no need to measure the whole page
  const placeOf = isSideways ? undefined : rowOf;
  const others = listFocusable(row ?? areaOf(element) ?? document, placeOf)
    .filter(other => other.element !== element && !isScrolledAway(other, element))
    .map(other => ({ ...other, box: measureWholeWay(other, element) }));
  const from = (placeOf?.(element) ?? element).getBoundingClientRect();
  // Up and Down stay in a column while it goes on, however near the next one's entries are. Its top is the page's.
  const own = isSideways
    ? others
    : others.filter(other => !standsBeside(other.element, element) && !isAside(other, from));
  const reachable = direction === 'up' ? own : others;
  const isSmooth = !isHeldDown && !isStill();
  const behavior = isSmooth ? 'smooth' : 'instant';
  if (!isSideways) {
    const [nearest] = rankNeighbours(own, from, direction);
    if (readOn(element, nearest?.box, direction, behavior)) return true;
  }
  const next =
    [...new Set([own, reachable])]
      .flatMap(among => rankNeighbours(among, from, direction))
      .find(it => giveFocus(it.element)) ??
    (isSideways && !isHeldDown ? listAcross(element, direction).find(it => giveFocus(it.element)) : undefined);

  if (next) rowOf(next.element).scrollIntoView({ block: 'nearest', inline: 'nearest', behavior });
  const isLast = !next || rankNeighbours(reachable, next.box, direction).length === 0;
  const rest = !isSideways && isLast && measureRest(next?.element ?? element, direction);
  if (!rest || (next && !rest.isWhole)) return next !== undefined;
  rest.scroller.scrollTo({ top: rest.top, behavior });
  return next !== undefined || Math.abs(rest.top - rest.scroller.scrollTop) > 1;
}

/** What a list of its own has out of sight can't be reached from beside it. */
function isScrolledAway({ element: other, box }: { element: HTMLElement; box: Box }, element: HTMLElement): boolean {
  const scroller = other.closest('[data-scroller]');
  if (!scroller || scroller.contains(element)) return false;
  const { top, bottom } = scroller.getBoundingClientRect();
  return box.bottom <= top || box.top >= bottom;
}

/** What stands above or below a list is as far away as if all of the list were in sight, also while it still scrolls. */
function measureWholeWay({ element: other, box }: { element: HTMLElement; box: Box }, element: HTMLElement): Box {
  const scroller = element.closest('[data-scroller]');
  if (!scroller || scroller.contains(other)) return box;
  const { scrollTop, scrollHeight, clientHeight } = scroller;
  const view = scroller.getBoundingClientRect();
  const { left, right, top, bottom } = box;
  const hidden = bottom <= view.top ? -scrollTop : top >= view.bottom ? scrollHeight - clientHeight - scrollTop : 0;
  return { left, right, top: top + hidden, bottom: bottom + hidden };
}

/** What stands at the end of a row's title is only for those who come straight at it: others keep to their cards. */
function isAside({ element, box }: { element: HTMLElement; box: Box }, from: Box): boolean {
  return element.matches('[data-aside]') && (box.right <= from.left || box.left >= from.right);
}

/** Whether it belongs to another column, on the left or the right of the element's own. */
function standsBeside(other: HTMLElement, element: HTMLElement): boolean {
  const [theirs, own] = [other, element].map(it => it.closest('[data-column]'));
  if (!theirs || !own || theirs === own) return false;
  const { left, right } = own.getBoundingClientRect();
  const box = theirs.getBoundingClientRect();
  return box.right <= left || box.left >= right;
}

/** What is in sight in the column on that side, though nothing stands on the same line: the nearest line first. */
function listAcross(element: HTMLElement, direction: Direction) {
  if (!element.closest('[data-column]')) return [];
  const { left, right, top, bottom } = element.getBoundingClientRect();
  const distance = ({ box }: { box: Box }) => Math.max(box.top - bottom, top - box.bottom);
  const inSight = listFocusable(areaOf(element) ?? document, rowOf).filter(
    other => isInView(other.box) && standsBeside(other.element, element),
  );
  const wholeSide = { left, right, top: 0, bottom: window.innerHeight };
  return rankNeighbours(inSight, wholeSide, direction).sort((a, b) => distance(a) - distance(b));
}

/** How far the page can go on in that direction while the element stays in view, and whether that shows all the rest. */
function measureRest(element: HTMLElement, direction: Direction) {
  const scroller = element.closest<HTMLElement>('[data-scroller], [data-area]'); // not the page behind a dialog
  if (scroller?.dataset.scroller === undefined) return;
  const { scrollTop, scrollHeight, clientHeight } = scroller;
  const padding = getComputedStyle(scroller);
  const view = scroller.getBoundingClientRect();
  const box = element.getBoundingClientRect();
  if (direction === 'up') {
    const furthest = scrollTop + box.bottom - view.bottom + (Number.parseFloat(padding.scrollPaddingBottom) || 0);
    return { scroller, top: Math.max(0, Math.min(scrollTop, furthest)), isWhole: furthest <= 0 };
  }
  const end = scrollHeight - clientHeight;
  const furthest = scrollTop + box.top - view.top - (Number.parseFloat(padding.scrollPaddingTop) || 0);
  return { scroller, top: Math.min(end, Math.max(scrollTop, furthest)), isWhole: furthest >= end };
}
