import type { BookPages } from './BookPages';

interface Drawing {
  place: HTMLElement;
  pages: BookPages;
  number: number;
  /** It gets as high as it has to. */
  isList: boolean;
}

/** The window or the page grows in many small steps. */
const SETTLED_AFTER_MS = 200;

/** Shows the page in its place, and draws it again for another size. Until then the old picture is stretched. */
export function keepDrawn({ place, pages, number, isList }: Drawing): () => void {
  let drawing: AbortController | undefined;
  let drawnSize = '';
  let timer: ReturnType<typeof setTimeout>;

  const draw = async () => {
    const room = { width: place.clientWidth, height: isList ? undefined : place.clientHeight };
    const size = JSON.stringify(room);
    if (size === drawnSize || (drawnSize && !pages.isDrawn)) return;
    drawnSize = size;
    drawing?.abort();
    drawing = new AbortController();
    const { signal } = drawing;
    try {
      const picture = await pages.draw(number, room, signal);
      if (signal.aborted) return;
      place.style.setProperty('--ratio', `${picture.width / picture.height}`);
      place.replaceChildren(picture);
      delete place.dataset.broken; // it may have failed before
    } catch {
      if (!signal.aborted) place.dataset.broken = ''; // the others may be whole
    }
  };
  const size = new ResizeObserver(() => {
    clearTimeout(timer);
    if (drawnSize) timer = setTimeout(draw, SETTLED_AFTER_MS);
    else void draw();
  });
  size.observe(place);
  return () => {
    size.disconnect();
    clearTimeout(timer);
    drawing?.abort();
    place.replaceChildren();
  };
}
