// Remote-control focus on plain DOM focus. An area is an element with data-area="name"; data-left, data-right, data-up
// and data-down name the area beyond its border. Kept pages are areas of the same name, of which one is visible.
type Direction = 'left' | 'right' | 'up' | 'down';
interface Mark {
  element: HTMLElement;
  key?: string;
  box: DOMRect;
  area?: HTMLElement;
}

const ARROWS: Record<string, Direction> = {
  ArrowLeft: 'left',
  ArrowRight: 'right',
  ArrowUp: 'up',
  ArrowDown: 'down',
};
const FOCUSABLE = ':is(button,a[href],input,textarea,select,[tabindex]):not(:disabled,[data-skip])';
const marks = new WeakMap<HTMLElement, Mark>(); // area -> its last child
let last: Mark | undefined; // last child of the app
/** Where the focus goes as soon as something is there, unless the user acts first. */
let awaited: { area: HTMLElement; key?: string } | undefined;
let isHeldDown = false;
let isStepPainted = true;

export const isBack = (event: { key: string }) => ['Escape', 'GoBack', 'BrowserBack'].includes(event.key);
export const isSelect = (event: { key: string }) => event.key === 'Enter' || event.key === 'Select';

const areaOf = (element: Element) => element.closest<HTMLElement>('[data-area]') ?? undefined;
const isVisible = (element: Element) => element.isConnected && element.checkVisibility({ visibilityProperty: true });
const visibleArea = (name?: string) =>
  [...document.querySelectorAll<HTMLElement>(`[data-area="${name}"]`)].find(isVisible);
const focused = () =>
  document.activeElement === document.body ? null : (document.activeElement as HTMLElement | null);
const isText = (element: Element) =>
  element.matches('textarea,input:not([type=button],[type=checkbox],[type=radio],[type=range])');

/** How far `to` lies from `from` in that direction; infinite where it doesn't. */
function distance(from: DOMRect, to: DOMRect, direction: Direction): number {
  const isFlat = direction === 'left' || direction === 'right';
  const gap = {
    left: from.left - to.right,
    right: to.left - from.right,
    up: from.top - to.bottom,
    down: to.top - from.bottom,
  }[direction];
  if (gap < -4) return Infinity;
  const overlap = isFlat
    ? Math.min(from.bottom, to.bottom) - Math.max(from.top, to.top)
    : Math.min(from.right, to.right) - Math.max(from.left, to.left);
  const aside = isFlat
    ? Math.abs(from.top + from.bottom - to.top - to.bottom) / 2
    : Math.abs(from.left + from.right - to.left - to.right) / 2;
  if (overlap > 0) return gap + aside / 4;
  return isFlat ? Infinity : 1e5 + gap * 4 + aside; // sideways only along the same line
}

/** Focuses the element with the lowest score; the next one where it refuses. */
function focusBest(root: ParentNode, score: (box: DOMRect) => number, except?: Element): boolean {
  const candidates = [...root.querySelectorAll<HTMLElement>(FOCUSABLE)]
    .filter(element => element !== except)
    .map(element => ({ element, box: element.getBoundingClientRect() }))
    .filter(({ box }) => box.width > 0)
    .map(({ element, box }) => ({ element, score: score(box) }))
    .filter(candidate => candidate.score < Infinity)
    .sort((a, b) => a.score - b.score);
  return candidates.some(({ element }) => give(element));
}

function give(element: HTMLElement | null | undefined): boolean {
  element?.focus({ preventScroll: true });
  return !!element && document.activeElement === element;
}

const byKey = (root: ParentNode, key: string) => root.querySelector<HTMLElement>(`[data-key="${CSS.escape(key)}"]`);

/** Gives the focus to the marked element, else to one with its key, else to the nearest one in the area. */
function restore(mark: Mark | undefined, root: ParentNode): boolean {
  if (!mark)
    return give(root.querySelector<HTMLElement>('[data-first]')) || focusBest(root, box => box.top * 10 + box.left);
  if (root.contains(mark.element) && give(mark.element)) return true;
  if (mark.key && give(byKey(root, mark.key))) return true;
  if (mark.area && mark.key) awaited = { area: mark.area, key: mark.key };
  const { left, top } = mark.box;
  return focusBest(root, box => Math.abs(box.left - left) + Math.abs(box.top - top) * 3);
}

export function focusArea(name: string | undefined): boolean {
  const area = visibleArea(name);
  if (!area) return false;
  if (restore(marks.get(area), area)) return true;
  awaited = { area };
  return false;
}

/** Moves inside the focused area and scrolls along; false when nothing lies there. */
export function focusInDirection(direction: Direction): boolean {
  const element = focused();
  if (!element) return false;
  const from = element.getBoundingClientRect();
  const isFlat = direction === 'left' || direction === 'right';
  const line = isFlat ? element.closest('[data-line]') : null; // speeds up rows
  if (!focusBest(line ?? areaOf(element) ?? document, box => distance(from, box, direction), element)) return false;
  // A smooth scroll starts again with each press and falls behind a held key.
  focused()!.scrollIntoView({ block: 'nearest', inline: 'nearest', behavior: isHeldDown ? 'instant' : 'smooth' });
  return true;
}

/** Remembers the focused element; the result gives the focus back to it. */
export function bookmark(): () => boolean {
  const mark = last;
  return () => restore(mark, mark?.area ?? document);
}

/** A removed or hidden element leaves no focus behind: its neighbour takes over. */
function repair(): void {
  if (awaited) {
    const { area, key } = awaited;
    if (key ? give(byKey(area, key)) : restore(undefined, area)) awaited = undefined;
  } else if (last && !focused() && !isVisible(last.element)) {
    if (last.area && isVisible(last.area)) restore(last, last.area);
    else focusArea(last.area?.dataset.area);
  }
}

export function startFocus(): void {
  const presses = new Map<string, { element: Element | null; isTaken?: boolean }>();
  document.addEventListener('focusin', event => {
    const element = event.target as HTMLElement;
    const area = areaOf(element);
    last = { element, key: element.dataset.key, box: element.getBoundingClientRect(), area };
    if (area) marks.set(area, last);
  });
  new MutationObserver(repair).observe(document.body, { childList: true, subtree: true });
  const stopWaiting = () => {
    awaited = undefined;
  };
  window.addEventListener('keydown', stopWaiting, true);
  window.addEventListener('pointerdown', stopWaiting, true);

  window.addEventListener(
    'keydown',
    event => {
      isHeldDown = event.repeat;
      if (!event.repeat) presses.set(event.key, { element: document.activeElement });
    },
    true,
  );
  window.addEventListener('keydown', event => {
    const press = presses.get(event.key);
    if (press && event.defaultPrevented) press.isTaken = true;
    if (event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey) return;
    const direction = ARROWS[event.key];
    const element = focused();
    if (!direction) {
      if (isSelect(event) && element && !isText(element)) event.preventDefault(); // acts on release
      return;
    }
    const isFlat = direction === 'left' || direction === 'right';
    const movesCaret = element && isText(element) && element.dataset.idle === undefined;
    if (movesCaret && (isFlat || element.matches('textarea'))) return;
    event.preventDefault();
    // One step a frame. A slow machine would otherwise paint nothing while a key is held.
    if (event.repeat && !isStepPainted) return;
    isStepPainted = false;
    requestAnimationFrame(() => {
      isStepPainted = true;
    });
    if (!element) {
      if (!last || !restore(last, last.area ?? document)) restore(undefined, document);
    } else if (!focusInDirection(direction)) focusArea(areaOf(element)?.dataset[direction]);
  });
  // A release whose press was taken, or went to another element, counts as handled.
  window.addEventListener(
    'keyup',
    event => {
      const press = presses.get(event.key);
      presses.delete(event.key);
      if (!press || press.isTaken || press.element !== document.activeElement) event.preventDefault();
    },
    true,
  );
  window.addEventListener('keyup', event => {
    const element = focused();
    if (!event.defaultPrevented && isSelect(event) && element && !isText(element)) element.click();
  });
}
