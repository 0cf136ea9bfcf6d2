import type { BookPages } from './BookPages';
import { keepDrawn } from './keepDrawn';
import type { Sight } from './steerPages';

interface Drawn {
  pages: BookPages;
  leaves: readonly number[][];
  elements: readonly HTMLElement[];
  isList: boolean;
}

/** Who turns many pages at once wants to see where he is, and not what lies beside it. */
const RESTS_AFTER_MS = 100;

/** Holds the pictures of those pages that can be seen soon. */
export function drawLeaves({ pages, leaves, elements, isList }: Drawn) {
  const drawn = new Map<number, () => void>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  const draw = (leaf: number) => {
    if (drawn.has(leaf)) return;
    const places = [...elements[leaf]!.firstElementChild!.children] as HTMLElement[];
    const stops = places.map((place, index) => keepDrawn({ place, pages, number: leaves[leaf]![index]!, isList }));
    drawn.set(leaf, () => {
      for (const stop of stops) stop();
    });
  };
  const drawFrom = (first: number, last: number) => {
    for (let leaf = first; leaf <= last; leaf++) draw(leaf);
  };
  return {
    show({ leaf, from, to }: Sight): void {
      for (const [index, stop] of drawn) {
        if (index >= from && index <= to) continue;
        stop();
        drawn.delete(index);
      }
      draw(leaf);
      clearTimeout(timer);
      if (isList) drawFrom(from, to);
      else timer = setTimeout(drawFrom, RESTS_AFTER_MS, from, to);
    },
    stop(): void {
      clearTimeout(timer);
      for (const stop of drawn.values()) stop();
    },
  };
}
