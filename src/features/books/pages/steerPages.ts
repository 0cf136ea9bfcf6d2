import { isStill } from '../../../ui/isStill';
import { hearPinch } from '../reader/hearPinch';

/** What the window shows of the leaves, which count from 0. A leaf has one page, or two side by side. */
export interface Sight {
  leaf: number;
  /** These leaves are near enough to be drawn. */
  from: number;
  to: number;
}

export interface Steering {
  goTo(leaf: number): void;
  turn(by: 1 | -1): void;
  scroll(by: 1 | -1): void;
  /** Magnifies by the factor, between once and twice. */
  zoom(factor: number): void;
  stop(): void;
}

interface Stage {
  /** Holds the leaves: side by side, or below each other in one element. */
  scroller: HTMLElement;
  leaves: readonly HTMLElement[];
  isList: boolean;
  leaf: number;
  /** Another leaf also comes when the pages grow, or the window does: nobody has turned to it then. */
  moved(sight: Sight, isTurned: boolean): void;
}

/** The leaf that begins above is the current one of a list. */
const CURRENT_ABOVE = 0.4;
const NEAR_LEAVES = 2;
const TURN_MS = 200;
const ZOOM_MS = 500;
/** After a silence a wheel begins a new movement. */
const WHEEL_SILENCE_MS = 120;

/** Turns, scrolls and magnifies the pages, and tells what can be seen. */
export function steerPages({ scroller, leaves, isList, leaf: start, moved }: Stage): Steering {
  let scale = 1;
  /** Stays in its place when the window changes. */
  let anchor = { leaf: start, share: 0 };
  let wheeledAt = 0;

  const hearing = new AbortController();
  const { signal } = hearing;
  const ownSize = new ResizeObserver(() => restore());
  ownSize.observe(scroller);
  scroller.addEventListener('scroll', () => look(true), { signal });
  scroller.addEventListener('dblclick', ({ clientX, clientY }) => zoomTo(scale === 1 ? 2 : 1, clientX, clientY), {
    signal,
  });
  if (!isList) scroller.addEventListener('wheel', turnByWheel, { signal, passive: true });
  hearPinch(scroller, (factor, x, y) => zoomTo(scale * factor, x, y, 0), signal);
  restore();

  return {
    goTo: leaf => show({ leaf, share: 0 }),
    turn,
    scroll,
    zoom(factor) {
      const { left, top } = scroller.getBoundingClientRect();
      zoomTo(scale * factor, left + scroller.clientWidth / 2, top + scroller.clientHeight / 2);
    },
    stop() {
      hearing.abort();
      ownSize.disconnect();
      magnify(1);
    },
  };

  function restore(isTurned = false): void {
    if (scroller.clientWidth === 0) return; // its window is closed, and shows no page that could be told
    const { offsetLeft, offsetTop, offsetHeight } = leaves[anchor.leaf]!;
    if (isList) scroller.scrollTop = offsetTop + anchor.share * offsetHeight;
    else scroller.scrollLeft = offsetLeft;
    look(isTurned);
  }

  function show(place: typeof anchor): void {
    if (!isList && scale > 1 && place.leaf !== anchor.leaf) {
      const before = scale;
      magnify(1);
      anchor = place;
      magnify(before); // who has magnified one page wants to read the next one so, from its beginning
    }
    anchor = place;
    restore(true);
  }

  function turn(by: 1 | -1): void {
    const leaf = anchor.leaf + by;
    if (!leaves[leaf]) return;
    const { scrollLeft, scrollTop } = scroller;
    show({ leaf, share: 0 });
    slide(scroller.scrollLeft - scrollLeft, scroller.scrollTop - scrollTop);
  }

  /** The pages are in their new places at once, and only seem to come from the old ones. */
  function slide(right: number, down: number): void {
    if (isStill()) return;
    const { from, to } = findSight();
    for (const leaf of leaves.slice(from, to + 1))
      leaf.firstElementChild!.animate(
        { translate: [`${right}px ${down}px`, '0 0'] },
        { duration: TURN_MS, easing: 'ease-out' },
      );
  }

  function scroll(by: 1 | -1): void {
    const box = boxOf();
    const rest = by > 0 ? box.scrollHeight - box.clientHeight - box.scrollTop : box.scrollTop;
    if (rest > 1) box.scrollBy({ top: by * 0.8 * box.clientHeight, behavior: isStill() ? 'instant' : 'smooth' });
    else if (!isList) turn(by);
  }

  function turnByWheel({ deltaX, deltaY, ctrlKey, timeStamp }: WheelEvent): void {
    const isNew = timeStamp - wheeledAt > WHEEL_SILENCE_MS; // a touch pad goes on for a while
    wheeledAt = timeStamp;
    if (isNew && !ctrlKey && scale === 1 && Math.abs(deltaY) > Math.abs(deltaX)) turn(deltaY > 0 ? 1 : -1);
  }

  /** What scrolls under the magnified pages. */
  function boxOf(): HTMLElement {
    return isList ? scroller : leaves[anchor.leaf]!;
  }

  function magnify(to: number): void {
    scale = to;
    (boxOf().firstElementChild as HTMLElement).style.setProperty('--zoom', `${scale}`);
    scroller.toggleAttribute('data-zoomed', scale > 1);
  }

  function zoomTo(wanted: number, x: number, y: number, duration = ZOOM_MS): void {
    const box = boxOf();
    const sheet = box.firstElementChild!;
    const before = sheet.getBoundingClientRect();
    magnify(Math.max(1, Math.min(wanted, 2)));
    const after = sheet.getBoundingClientRect();
    const growth = after.width / before.width;
    box.scrollLeft += after.left - (x - (x - before.left) * growth);
    box.scrollTop += after.top - (y - (y - before.top) * growth);
    look();
    const { left, top } = sheet.getBoundingClientRect();
    if (duration > 0 && !isStill()) {
      const translate = `${before.left - left}px ${before.top - top}px`;
      sheet.animate(
        { translate: [translate, '0 0'], scale: [1 / growth, 1], transformOrigin: ['0 0', '0 0'] },
        { duration, easing: 'ease-out' },
      );
    }
  }

  function look(isTurned = false): void {
    const sight = findSight();
    const { offsetTop, offsetHeight } = leaves[sight.leaf]!;
    anchor = { leaf: sight.leaf, share: isList ? (scroller.scrollTop - offsetTop) / offsetHeight : 0 };
    moved(sight, isTurned);
  }

  function findSight(): Sight {
    const { scrollLeft, scrollTop, clientWidth, clientHeight, scrollHeight } = scroller;
    if (!isList) {
      const leaf = Math.min(leaves.length - 1, Math.round(scrollLeft / clientWidth));
      return { leaf, from: Math.max(0, leaf - NEAR_LEAVES), to: Math.min(leaf + NEAR_LEAVES, leaves.length - 1) };
    }
    const isAtEnd = scrollTop > 0 && scrollTop + clientHeight >= scrollHeight - 1;
    return {
      leaf: isAtEnd ? leaves.length - 1 : findLast(scrollTop + CURRENT_ABOVE * clientHeight),
      from: findLast(scrollTop - clientHeight),
      to: findLast(scrollTop + 2 * clientHeight),
    };
  }

  /** The last leaf that begins above this height, or the first. */
  function findLast(height: number): number {
    let [low, high] = [0, leaves.length - 1];
    while (low < high) {
      const middle = Math.ceil((low + high) / 2);
      if (leaves[middle]!.offsetTop <= height) low = middle;
      else high = middle - 1;
    }
    return low;
  }
}
