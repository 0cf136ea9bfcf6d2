import { areaOf, focusedElement, isInView, isSlider, isTextField } from './elements';
import { focusInDirection } from './focusInDirection';
import { type Direction, directionOf, isBack, isSelect } from './keys';
import { focusArea, rememberPlace, repairFocus, returnToView, stopWaiting } from './places';

/**
 * Moves the focus by arrow keys, presses by Select, and never loses it. An area is an element with data-area="name";
 * data-left, data-right, data-up and data-down name the areas beyond its borders. It listens last, so that a view that
 * calls `preventDefault()` has handled the key, on key-down and on key-up.
 */
export function startFocus(): void {
  const presses = new Map<string, { element: Element | null; isTaken?: boolean }>();
  let isStepPainted = true;
  let hasScrolled = false; // by wheel or finger, away from the focus

  document.addEventListener('focusin', event => rememberPlace(event.target as HTMLElement));
  new MutationObserver(repairFocus).observe(document.body, { childList: true, subtree: true });
  document.addEventListener('focusout', ({ relatedTarget }) => {
    if (!relatedTarget) requestAnimationFrame(repairFocus); // what had it may have been hidden or disabled
  });
  window.addEventListener('pointerdown', stopWaiting, true);
  for (const type of ['wheel', 'touchmove', 'pointerdown'])
    window.addEventListener(
      type,
      () => {
        hasScrolled = true;
      },
      { capture: true, passive: true },
    );

  window.addEventListener(
    'keydown',
    event => {
      stopWaiting();
      if (!event.repeat) presses.set(event.key, { element: document.activeElement });
    },
    true,
  );
  window.addEventListener('keydown', event => {
    const press = presses.get(event.key);
    if (press && event.defaultPrevented) press.isTaken = true;
    if (event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey) return;
    const element = focusedElement();
    const direction = directionOf(event);
    if (isSelect(event) && element && !isTextField(element)) event.preventDefault(); // acts on release
    // The browser would go back too.
    if (isBack(event) && event.key !== 'Escape') event.preventDefault();
    if (!direction || (element && isOwnKey(element, direction))) return;

    event.preventDefault();
    // One step a frame: a slow machine would otherwise paint nothing while a key is held.
    if (event.repeat && !isStepPainted) return;
    isStepPainted = false;
    requestAnimationFrame(() => {
      isStepPainted = true;
    });
    const isLost = !element || (hasScrolled && !isInView(element.getBoundingClientRect()));
    hasScrolled = false;
    if (isLost) returnToView();
    else if (!focusInDirection(direction, event.repeat) && !focusArea(areaOf(element)?.dataset[direction]))
      stopWaiting(); // an area that fills later must not take the focus then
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
    const element = focusedElement();
    if (!event.defaultPrevented && isSelect(event) && element && !isTextField(element)) element.click();
  });
}

/** Whether the control needs the arrow for itself. A text field that waits to be chosen doesn't. */
function isOwnKey(element: HTMLElement, direction: Direction): boolean {
  const isSideways = direction === 'left' || direction === 'right';
  if (isSlider(element)) return isSideways;
  if (!isTextField(element) || element.dataset.idle !== undefined) return false;
  return isSideways || element instanceof HTMLTextAreaElement;
}
