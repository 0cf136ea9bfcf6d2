import { focusedElement, rowOf } from './elements';

/** Where the view around the focus gets lower, as when a song begins to play below the page, what has it stays in sight. */
export function keepInSight(): void {
  let view: Element | undefined;
  let bottom = 0;
  const observer = new ResizeObserver(() => {
    const before = bottom;
    bottom = view!.getBoundingClientRect().bottom;
    const element = focusedElement();
    if (!element || !view!.contains(element)) return;
    const box = element.getBoundingClientRect();
    const isCovered = box.bottom > bottom && box.bottom <= before;
    if (isCovered) rowOf(element).scrollIntoView({ block: 'nearest', inline: 'nearest' });
  });
  document.addEventListener('focusin', ({ target }) => {
    const next = (target as Element).closest('[data-scroller]') ?? undefined;
    if (next === view) return;
    observer.disconnect();
    view = next;
    if (!view) return;
    bottom = view.getBoundingClientRect().bottom;
    observer.observe(view);
  });
}
