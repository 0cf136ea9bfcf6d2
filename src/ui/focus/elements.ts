import type { Box } from './rankNeighbours';

const FOCUSABLE =
  ':is(button, a[href], input, textarea, select, summary, [tabindex]):not(:disabled, [data-skip], [data-area])';

/** Everything in there that may take the focus, with its place on the screen. */
export function listFocusable(
  root: ParentNode,
  placeOf = (element: HTMLElement): Element => element,
): { element: HTMLElement; box: Box }[] {
  return [...root.querySelectorAll<HTMLElement>(FOCUSABLE)]
    .map(element => ({ element, box: placeOf(element).getBoundingClientRect() }))
    .filter(({ box }) => box.width > 0);
}

/** Where something stands for Up and Down. What is marked with data-fills lies over the whole row that it stands in. */
export const rowOf = (element: HTMLElement): Element =>
  (element.dataset.fills === undefined ? undefined : element.offsetParent) ?? element;

/** False where the element refuses, such as a hidden one. */
export function giveFocus(element: HTMLElement | null | undefined, options?: FocusOptions): boolean {
  const before = document.activeElement;
  element?.focus({ preventScroll: true, ...options });
  // Choices that stand together pass it on to the chosen one.
  return !!element && (document.activeElement === element || document.activeElement !== before);
}

export function focusedElement(): HTMLElement | undefined {
  const element = document.activeElement;
  return element instanceof HTMLElement && element !== document.body ? element : undefined;
}

export const isVisible = (element: Element): boolean =>
  element.isConnected && element.checkVisibility({ visibilityProperty: true });

export const isInView = ({ left, right, top, bottom }: Box): boolean =>
  top >= 0 && left >= 0 && bottom <= window.innerHeight && right <= window.innerWidth && right > left;

export const areaOf = (element: Element): HTMLElement | undefined =>
  element.closest<HTMLElement>('[data-area]') ?? undefined;

/** Pages that are kept are areas of the same name, of which one is visible. */
export const findArea = (name: string | undefined): HTMLElement | undefined =>
  name === undefined
    ? undefined
    : [...document.querySelectorAll<HTMLElement>(`[data-area="${CSS.escape(name)}"]`)].find(isVisible);

const NOT_TEXT = ['button', 'checkbox', 'color', 'file', 'image', 'radio', 'range', 'reset', 'submit'];
const isInput = (element: Element): element is HTMLInputElement => element instanceof HTMLInputElement;

export const isTextField = (element: Element): boolean =>
  isInput(element) ? !NOT_TEXT.includes(element.type) : element instanceof HTMLTextAreaElement;

export const isSlider = (element: Element): boolean =>
  (isInput(element) && element.type === 'range') || element.role === 'slider';
