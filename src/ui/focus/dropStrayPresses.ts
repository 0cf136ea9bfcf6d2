import { areaOf } from './elements';

/** Later or further away, a second tap is meant. */
const DOUBLE_TAP_MS = 400;
const DOUBLE_TAP_PX = 40;

/**
 * The second press of a double click, or of a double tap, counts only in the area that the first one was in. Where a page, a
 * dialog or a menu has come or gone since, it would act on whatever lies there now. Nor does it close the list that the
 * first one has opened.
 */
export function dropStrayPresses(): void {
  let first: HTMLElement | undefined;
  let pointer: PointerEvent | undefined;
  /** When the tap after the first one began. While a page is busy, that is heard before the first click. */
  let secondAtMs = Number.POSITIVE_INFINITY;
  // Of quick taps the browser may take two for one. Where a finger comes down is always heard.
  const hearPointer = (event: PointerEvent) => {
    const before = pointer;
    pointer = event;
    if (event.pointerType === 'mouse') return;
    if (before && isDoubleTap(before, event)) {
      secondAtMs = Math.min(secondAtMs, event.timeStamp);
      dropAtRelease('cancel');
    } else {
      secondAtMs = Number.POSITIVE_INFINITY;
      first = areaOf(event.target as Element);
    }
  };
  const dropStray = (event: Event) => {
    const target = event.target as Element;
    if (areaOf(target) === first && !target.closest('[popovertarget]')) return;
    event.preventDefault();
    event.stopPropagation();
  };
  /** Beside a dialog, the release would close it before the click. */
  const dropAtRelease = (...types: string[]) => {
    const release = new AbortController();
    for (const type of types) window.addEventListener(type, dropStray, { capture: true, signal: release.signal });
    window.addEventListener('pointerup', () => setTimeout(() => release.abort()), { once: true });
  };
  const hearMouse = (event: MouseEvent) => {
    if (pointer?.pointerType !== 'mouse') return;
    if (event.detail < 2) first = areaOf(event.target as Element);
    if (event.detail < 2) return;
    dropStray(event);
    dropAtRelease('cancel', 'click', 'dblclick');
  };
  const hearClick = (event: MouseEvent) => {
    const isByFinger = event.detail > 0 && pointer?.pointerType !== 'mouse';
    if (isByFinger && event.timeStamp >= secondAtMs) dropStray(event);
  };
  window.addEventListener('pointerdown', hearPointer, true);
  window.addEventListener('mousedown', hearMouse, true);
  for (const type of ['click', 'dblclick'] as const) window.addEventListener(type, hearClick, true);
}

const isDoubleTap = (first: PointerEvent, second: PointerEvent): boolean =>
  second.timeStamp - first.timeStamp < DOUBLE_TAP_MS &&
  Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY) < DOUBLE_TAP_PX;
