/**
 * Marks the page while no mouse is in hand: keys or a finger are used, and what comes to lie under the pointer
 * must not light up. Style sheets need not know of it.
 */
export function followPointer(): void {
  const { dataset } = document.documentElement;
  const follow = (event: PointerEvent) => {
    if (event.pointerType !== 'mouse') dataset.pointer = 'resting';
    else if (event.type === 'pointerdown' || event.movementX || event.movementY) delete dataset.pointer;
  };
  window.addEventListener('pointermove', follow, { capture: true, passive: true });
  window.addEventListener('pointerdown', follow, true);
  window.addEventListener('keydown', () => (dataset.pointer = 'resting'), true);
}
