import { isStill } from '../../ui/isStill';

const BEGINS_AFTER_PX = 6;
const GLIDES_FOR_MS = 250;
const LONGEST_GLIDE_MS = 1000;

const OWN_DRAGS = 'input, textarea, select, [role="slider"], [contenteditable]';

interface Drag {
  target: HTMLElement;
  x: number;
  y: number;
  time: number;
  pxPerMs: number;
  isSideways?: boolean;
  /** What moves, once it is clear where to. */
  scroller?: HTMLElement;
}

/** Rows and pages follow the mouse as they follow a finger. Words outside of links can still be selected. */
export function startMouseDrags(): () => void {
  let drag: Drag | undefined;
  /** The last glide is over as soon as the mouse takes hold again. */
  let glide = new AbortController();

  const begin = ({ pointerType, button, target, clientX: x, clientY: y, timeStamp: time }: PointerEvent) => {
    const element = target as HTMLElement;
    const isOurs = pointerType === 'mouse' && button === 0 && !element.closest(OWN_DRAGS) && !isOnWords(element);
    drag = isOurs ? { target: element, x, y, time, pxPerMs: 0 } : undefined;
  };
  const move = ({ clientX, clientY, timeStamp }: PointerEvent) => {
    if (!drag) return;
    const [right, down] = [clientX - drag.x, clientY - drag.y];
    if (!drag.scroller) {
      if (Math.hypot(right, down) < BEGINS_AFTER_PX) return;
      const isSideways = Math.abs(right) > Math.abs(down);
      const scroller = findScroller(drag.target, isSideways);
      if (!scroller) {
        drag = undefined;
        return;
      }
      Object.assign(drag, { isSideways, scroller });
      glide.abort();
      scroller.style.scrollSnapType = 'none'; // it would hold the cards back
    }
    const distance = drag.isSideways ? right : down;
    scroll(drag, -distance, 'instant');
    const pxPerMs = distance / Math.max(1, timeStamp - drag.time);
    Object.assign(drag, { x: clientX, y: clientY, time: timeStamp, pxPerMs });
  };
  const end = ({ timeStamp }: PointerEvent) => {
    const ended = drag;
    drag = undefined;
    if (!ended?.scroller) return;
    const isThrown = timeStamp - ended.time < 50;
    glide = new AbortController();
    comeToRest(ended, isThrown ? -ended.pxPerMs * GLIDES_FOR_MS : 0, glide);
    window.addEventListener('click', swallow, true); // what lay under the mouse was not meant
    setTimeout(() => window.removeEventListener('click', swallow, true));
  };
  const keepFromBrowser = (event: Event) => drag && event.preventDefault();

  const hearing = new AbortController();
  const { signal } = hearing;
  window.addEventListener('pointerdown', begin, { signal });
  window.addEventListener('pointermove', move, { signal });
  window.addEventListener('pointerup', end, { signal });
  window.addEventListener('pointercancel', end, { signal });
  window.addEventListener('selectstart', keepFromBrowser, { signal });
  window.addEventListener('dragstart', keepFromBrowser, { signal });
  return () => hearing.abort();
}

function swallow(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

const isOnWords = (element: HTMLElement) =>
  !element.closest('a, button') && [...element.childNodes].some(node => node.nodeType === Node.TEXT_NODE);

function findScroller(from: HTMLElement, isSideways: boolean): HTMLElement | undefined {
  for (let element: HTMLElement | null = from; element; element = element.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(element);
    const hasMore = isSideways
      ? element.scrollWidth > element.clientWidth && overflowX === 'auto'
      : element.scrollHeight > element.clientHeight && overflowY === 'auto';
    if (hasMore) return element;
    if (element instanceof HTMLDialogElement) return; // not the page behind it
  }
}

const scroll = ({ scroller, isSideways }: Drag, px: number, behavior: ScrollBehavior) =>
  scroller!.scrollBy({ [isSideways ? 'left' : 'top']: px, behavior });

/** Glides on, and a row to where its first card is whole. However the glide ends, the row snaps again. */
function comeToRest(drag: Drag, glidePx: number, glide: AbortController): void {
  const { scroller, isSideways } = drag as Required<Drag>;
  const end = () => glide.abort();
  glide.signal.onabort = () => {
    scroller.style.scrollSnapType = '';
  };
  const distance = clampToContent(drag as Required<Drag>, isSideways ? findRest(scroller, glidePx) : glidePx);
  if (isStill() || Math.abs(distance) < 1) end();
  else {
    scroller.addEventListener('scrollend', end, { once: true });
    setTimeout(end, LONGEST_GLIDE_MS);
    scroll(drag, distance, 'smooth');
  }
}

/** Beyond its end nothing would move, and nobody would hear of the end of that. */
function clampToContent({ scroller, isSideways }: Required<Drag>, px: number): number {
  const { scrollLeft, scrollTop, scrollWidth, scrollHeight, clientWidth, clientHeight } = scroller;
  const isMirrored = isSideways && scroller.matches(':dir(rtl)'); // then it counts down from 0
  const [at, rest] = isSideways ? [scrollLeft, scrollWidth - clientWidth] : [scrollTop, scrollHeight - clientHeight];
  const [first, last] = isMirrored ? [-rest, 0] : [0, rest];
  return Math.min(last, Math.max(first, at + px)) - at;
}

/** How far the row has to go until a card lies at its start, as close as can be to where the glide would end. */
function findRest(row: HTMLElement, glidePx: number): number {
  const side = row.matches(':dir(rtl)') ? 'right' : 'left';
  const padding = Number.parseFloat(getComputedStyle(row).scrollPaddingInlineStart) || 0;
  const start = row.getBoundingClientRect()[side] + (side === 'left' ? padding : -padding);
  const distances = [...row.children].map(card => card.getBoundingClientRect()[side] - start);
  return distances.reduce((best, each) => (Math.abs(each - glidePx) < Math.abs(best - glidePx) ? each : best), 0);
}
