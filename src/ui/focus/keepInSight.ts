import { focusedElement, rowOf } from './elements';

/**
 * Where the view around the focus gets lower, as when a song begins to play below the page, what has it stays in sight.
 * So does what gets it back in a view that has got lower meanwhile.
 */
export function keepInSight(): void {
  const bottoms = new WeakMap<Element, number>();
  let view: Element | undefined;
  const observer = new ResizeObserver(() => {
    const { bottom, height } = view!.getBoundingClientRect();
    if (height === 0) return; // it is hidden, until one comes back
    const before = bottoms.get(view!)!;
    bottoms.set(view!, bottom);
    const element = focusedElement();
    if (!element || !view!.contains(element)) return;
    const box = element.getBoundingClientRect();
    const isCovered = box.bottom > bottom && box.bottom <= before;
    if (isCovered) rowOf(element).scrollIntoView({ block: 'nearest', inline: 'nearest' });
  });
  const hearPress = ({ target }: Event) => {
    const pressed = (target as Element).closest('[data-scroller]');
    if (pressed) bottoms.set(pressed, pressed.getBoundingClientRect().bottom);
  };
  document.addEventListener('pointerdown', hearPress, true); // what is pressed must not move away below the mouse
  document.addEventListener('focusin', ({ target }) => {
    const next = (target as Element).closest('[data-scroller]') ?? undefined;
    if (next === view) return;
    observer.disconnect();
    view = next;
    if (!view) return;
    if (!bottoms.has(view)) bottoms.set(view, view.getBoundingClientRect().bottom);
    observer.observe(view);
  });
}
