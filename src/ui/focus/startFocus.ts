import { dropStrayPresses } from './dropStrayPresses';
import { areaOf, focusedElement, isInView, isSlider, isTextField } from './elements';
import { noteKey } from './enterAt';
import { focusInDirection } from './focusInDirection';
import { followPointer } from './followPointer';
import { keepInSight } from './keepInSight';
import { type Direction, directionOf, isBack, isForOthers, isSelect } from './keys';
import { focusArea, noteTouch, noteWriting, rememberPlace, repairFocus, returnToView, stopWaiting } from './places';

/**
 * Moves the focus by arrow keys, presses by Select, and never loses it. It listens last, so that a view that calls
 * `preventDefault()` has handled the key, on key-down and on key-up. Views tell it by these marks how to go through them:
 *
 * - data-area="name": the arrow keys stay in there until nothing more lies in their direction
 * - data-left, data-right, data-up, data-down: the names of the areas beyond its borders
 * - data-first: gets the focus when its area or dialog opens
 * - data-key: tells what it is, as the same thing may come back as another element
 * - data-skip: the arrow keys pass it by
 * - data-line: Left and Right stay in there
 * - data-column: Up and Down stay in there, and Left and Right lead across though nothing stands on the same line
 * - data-aside: Up and Down reach it only from straight below or above
 * - data-fills: lies over the whole row that it stands in
 * - data-scroller: scrolls along with the focus
 * - data-words: may be longer than the view, so the page goes through it before the focus leads on
 * - data-idle: a text field that waits to be chosen before it takes the keys
 */
export function startFocus(): void {
  followPointer();
  keepInSight();
  dropStrayPresses();
  document.addEventListener('focusin', ({ target }) => {
    endedField = undefined;
    if (target === document.activeElement) rememberPlace(target as HTMLElement); // else it was led on meanwhile
  });
  document.addEventListener('focusout', ({ relatedTarget }) => {
    if (!relatedTarget) requestAnimationFrame(repairFocus); // what had it may have been hidden or disabled
  });
  new MutationObserver(repairFocus).observe(document.body, { childList: true, subtree: true });

  for (const type of ['pointerdown', 'wheel', 'touchmove'])
    window.addEventListener(type, notePointer, { capture: true, passive: true });
  window.addEventListener('keydown', notePress, true);
  window.addEventListener('keydown', actOnPress);
  window.addEventListener('keyup', checkRelease, true);
  window.addEventListener('keyup', actOnRelease);
}

interface Press {
  element: Element | null;
  /** Its release does nothing more. */
  isTaken: boolean;
}
const presses = new Map<string, Press>();
/** The pointer may have scrolled away from the focus. */
let hasPointed = false;
/** The text field that Escape has ended the entry of. */
let endedField: Element | undefined;
let isStepPainted = true;

function notePointer(event: Event): void {
  hasPointed = true;
  if (event instanceof PointerEvent) {
    noteTouch(event.pointerType === 'touch');
    if (!(event.target instanceof Element && event.target.closest('form'))) noteWriting(false);
  }
  stopWaiting();
}

function notePress(event: KeyboardEvent): void {
  const { key, repeat } = event;
  stopWaiting();
  noteKey();
  noteWriting(true);
  if (directionOf(event)) noteTouch(false);
  if (!repeat) presses.set(key, { element: document.activeElement, isTaken: false });
}

function actOnPress(event: KeyboardEvent): void {
  const isTaken = isForOthers(event) || event.isComposing;
  const press = presses.get(event.key);
  if (press && isTaken) press.isTaken = true;
  if (isTaken) return;

  const element = focusedElement();
  const direction = directionOf(event);
  if (isBack(event)) {
    if (event.key !== 'Escape') event.preventDefault(); // the browser would go back too
    if (press && element && event.key === 'Escape' && endEntry(element)) press.isTaken = true;
  } else if (element && isTextField(element) && !direction) {
    endedField = undefined; // it is written in again
  } else if (isSelect(event) && element) {
    event.preventDefault(); // acts on release
    // A page that is left before it has scrolled all the way stays there.
    element.scrollIntoView({ block: 'nearest', inline: 'nearest', behavior: 'instant' });
  } else if (direction && !(element && isOwnKey(element, direction))) {
    event.preventDefault();
    if (!event.repeat || isStepPainted) step(direction, element, event.repeat);
  }
}

/** One step a frame: a slow machine would otherwise paint nothing while a key is held. */
function step(direction: Direction, element: HTMLElement | undefined, isHeldDown: boolean): void {
  isStepPainted = false;
  requestAnimationFrame(() => {
    isStepPainted = true;
  });
  const isLost = !element || (hasPointed && !isInView(element.getBoundingClientRect()));
  hasPointed = false;
  if (isLost) returnToView();
  else if (!focusInDirection(direction, isHeldDown) && !isHeldDown) {
    // Whoever holds a key wants to get to the end of the row, not out of the page.
    const hasLeft = focusArea(areaOf(element)?.dataset[direction]);
    if (!hasLeft) stopWaiting(); // the area beyond must not take the focus when it fills later
  }
}

/** Escape doesn't leave a page with words that were just written: the first one only ends the entry. */
function endEntry(element: HTMLElement): boolean {
  const hasWords = isTextField(element) && (element as HTMLInputElement).value !== '';
  if (!hasWords || element === endedField || isIdle(element)) return false;
  endedField = element;
  return true;
}

/** A release whose press was taken, or went to another element, counts as handled. */
function checkRelease(event: KeyboardEvent): void {
  const press = presses.get(event.key);
  presses.delete(event.key);
  if (!press || press.isTaken || press.element !== document.activeElement) event.preventDefault();
}

function actOnRelease(event: KeyboardEvent): void {
  const element = focusedElement();
  if (!event.defaultPrevented && isSelect(event) && element && !isTextField(element)) element.click();
}

/** Whether the control needs the arrow for itself. */
function isOwnKey(element: HTMLElement, direction: Direction): boolean {
  const isSideways = direction === 'left' || direction === 'right';
  if (isSlider(element)) return isSideways;
  if (!isTextField(element) || isIdle(element) || element === endedField) return false;
  return isSideways || element instanceof HTMLTextAreaElement;
}

/** A text field of a television waits to be chosen. */
const isIdle = (field: HTMLElement) => field.dataset.idle !== undefined;
