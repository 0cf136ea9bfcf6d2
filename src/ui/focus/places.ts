import {
  areaOf,
  findArea,
  focusedElement,
  giveFocus,
  isInView,
  isTextField,
  isVisible,
  listFocusable,
} from './elements';
import type { Box } from './rankNeighbours';

/** Where the focus was, so that it can return there or close by. */
interface Place {
  element: HTMLElement;
  /** Its "data-key": the same thing may come back as another element. */
  key?: string;
  left: number;
  top: number;
  /** The name of its section: the same thing may also stand in others, such as a film among the begun and the latest ones. */
  section?: string | null;
  area?: HTMLElement;
}

let last: Place | undefined;
const lastOfArea = new WeakMap<HTMLElement, Place>();

/** What gets the focus as soon as it is there, unless the user acts first. */
let awaited: { area: HTMLElement; selector: string } | undefined;
const FIRST = ':is([data-first], [data-first] *):is(button, a[href], input):not(:disabled)';

/** A finger needs no focus to be shown to it, unlike whoever uses the arrow keys of the same device. */
let isTouched: boolean | undefined;
export function noteTouch(isTouch: boolean): void {
  isTouched = isTouch;
}

/** Whoever has filled in a form sees where the focus goes then, also when a click has sent it. */
let hasWritten = false;
export function noteWriting(isWriting: boolean): void {
  hasWritten = isWriting;
}

export function rememberPlace(element: HTMLElement): void {
  const area = areaOf(element);
  const { left, top } = element.getBoundingClientRect();
  const section = element.closest('section')?.ariaLabel;
  last = { element, key: element.dataset.key, left, top, section, area };
  if (area) lastOfArea.set(area, last);
}

export function stopWaiting(): void {
  awaited = undefined;
}

/**
 * Gives the focus to what had it last in the area, else to its first place, even when that is still to come. A menu begins
 * at the page that is open. Of several names the first counts that has a place for it.
 */
export function focusArea(names: string | undefined): boolean {
  return names?.split(' ').some(focusOne) ?? false;
}

function focusOne(name: string): boolean {
  const area = findArea(name);
  if (!area) return false;
  stopWaiting();
  const open = area.querySelector('[aria-current="page"]');
  open?.scrollIntoView({ block: 'nearest' });
  const place = open ? undefined : lastOfArea.get(area);
  return place ? returnTo(place, area) : focusStart(name);
}

/** Gives the focus to the first place of an area that has new content, even when that is still to come. */
export function focusStart(name: string | undefined): boolean {
  const area = findArea(name);
  if (!area) return false;
  awaited = { area, selector: FIRST };
  return takeAwaited() || focusNearest(area, 0, 0);
}

/** Remembers the focused element; the result gives the focus back to it, or to what has taken its place. */
export function bookmark(): () => boolean {
  const place = last;
  return () => place !== undefined && returnTo(place, place.area ?? document);
}

/** For a key that comes after the mouse: the focus may be nowhere, or out of sight. */
export function returnToView(): boolean {
  const area = last?.area && isVisible(last.area) ? last.area : (findArea('page') ?? document);
  if (last && isInView(last.element.getBoundingClientRect()) && returnTo(last, area)) return true;
  if (focusNearest(area, 0, 0, isInView) || focusNearest(area, 0, 0)) return true;
  // An empty page must not hold whoever has nothing but keys.
  const { left, up, right, down } = area instanceof HTMLElement ? area.dataset : {};
  return [left, up, right, down].some(focusArea);
}

/** An element that is gone, hidden or disabled leaves no focus behind: its neighbour takes over. */
export function repairFocus(): void {
  if (takeAwaited() || focusedElement()) return;
  if (awaited && isVisible(awaited.area)) {
    if (focusNearest(awaited.area, 0, 0) || !last?.area || !isVisible(last.area)) return;
    // A page may stay empty: until it has something, the focus waits beside what has opened it.
    if (last.area !== awaited.area && !isVisible(last.element)) focusNearest(last.area, last.left, last.top);
    return;
  }
  if (!last) return;
  const { element, area } = last;
  if (isVisible(element) && !element.matches(':disabled, [inert] *')) return; // the user has clicked beside everything
  if (area && isVisible(area) && returnTo(last, area)) return;
  const { area: name, up, left, right, down } = area?.dataset ?? {};
  if (area && name === 'page' && isVisible(area)) {
    // It may be on its way again. Beside it, the focus would open the menu: that is left to the arrow keys.
    if (awaited?.area !== area) awaited = { area, selector: FIRST };
    return;
  }
  [name, up, left, right, down, 'page'].some(focusArea);
}

function takeAwaited(): boolean {
  const isThere = awaited !== undefined && take(awaited.area.querySelector(awaited.selector));
  if (isThere) stopWaiting();
  return isThere;
}

function returnTo({ element, key, left, top, section, area }: Place, root: ParentNode): boolean {
  if (root.contains(element) && take(element)) return true;
  const within = section ? `section[aria-label="${CSS.escape(section)}"] ` : '';
  const selector = key && `${within}[data-key="${CSS.escape(key)}"]`;
  if (selector && take(root.querySelector<HTMLElement>(selector))) return true;
  if (selector && area) awaited = { area, selector };
  return focusNearest(root, left, top);
}

/** The same line counts more than the same column. */
function focusNearest(root: ParentNode, left: number, top: number, isWanted = (_: Box) => true): boolean {
  const distance = (box: Box) => Math.abs(box.left - left) + Math.abs(box.top - top) * 3;
  return listFocusable(root)
    .filter(({ box }) => isWanted(box))
    .sort((a, b) => distance(a.box) - distance(b.box))
    .some(({ element }) => take(element));
}

/** On a phone the focus shows only once an arrow key is used, and a text field that nobody has touched would open the keyboard. */
function take(element: HTMLElement | null): boolean {
  isTouched ??= matchMedia('(pointer: coarse)').matches;
  const opensKeyboard = isTouched && element && isTextField(element) && element.dataset.idle === undefined;
  const isQuiet = isTouched || isStartByPointer(element);
  const isShown = isQuiet ? { focusVisible: false } : hasWritten ? { focusVisible: true } : undefined;
  return !opensKeyboard && giveFocus(element, isShown);
}

/** Before the first key or click. With its ring, the one filled button of the page looks as if it were switched off. */
function isStartByPointer(element: HTMLElement | null): boolean {
  const isTv = document.documentElement.dataset.device === 'tv';
  return !isTv && !navigator.userActivation.hasBeenActive && element !== null && !isTextField(element);
}
