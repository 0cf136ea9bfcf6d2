import { areaOf } from './elements';

/**
 * The second press of a double click counts only in the area that the first one was in. Where a page, a dialog or a menu
 * has come or gone since, it would act on whatever lies there now. Nor does it close the list that the first one has opened.
 */
export function dropStrayPresses(): void {
  let isMouse = false; // of quick taps the browser may take two for one, and the first is never heard
  let first: HTMLElement | undefined;
  const notePointer = ({ pointerType }: PointerEvent) => {
    isMouse = pointerType === 'mouse';
  };
  const dropStray = (event: Event) => {
    const target = event.target as Element;
    if (areaOf(target) === first && !target.closest('[popovertarget]')) return;
    event.preventDefault();
    event.stopPropagation();
  };
  const hearPress = (event: MouseEvent) => {
    if (event.detail < 2) first = areaOf(event.target as Element);
    if (event.detail < 2 || !isMouse) return;
    dropStray(event);
    const release = new AbortController();
    // Beside a dialog, the release would close it before the click.
    for (const type of ['cancel', 'click', 'dblclick'])
      window.addEventListener(type, dropStray, { capture: true, signal: release.signal });
    window.addEventListener('pointerup', () => setTimeout(() => release.abort()), { once: true });
  };
  window.addEventListener('pointerdown', notePointer, true);
  window.addEventListener('mousedown', hearPress, true);
}
