import {
  type KeyboardEvent,
  type MouseEvent,
  type PointerEvent,
  type RefObject,
  useEffect,
  useRef,
  useState,
} from 'react';
import { isBack } from '../../../../ui/focus';
import { scrollerOf } from '../../../../ui/rows/scrollerOf';
import type { Move } from './entryAt';

/** So near the view's edges a held entry makes the list scroll, the faster the further out it is. */
const EDGE_PX = 48;
const SCROLL_SHARE = 0.25;
/** A press alone moves nothing, wherever the list goes meanwhile. */
const BEGINS_AFTER_PX = 4;
const STEPS: Record<string, number> = { ArrowUp: -1, ArrowDown: 1 };

/**
 * Moves an entry of a list by its handle: drawn by mouse or finger, or taken and put down by Select with arrow keys
 * between. The list changes when it is put down.
 */
export function useEntryMove(
  list: RefObject<HTMLElement | null>,
  length: number,
  onMove: (from: number, to: number) => void,
) {
  const [move, setMove] = useState<Move>();
  const pointer = useRef({ y: 0, frame: 0, isDrawn: false });
  useEffect(() => () => cancelAnimationFrame(pointer.current.frame), []);

  const withinList = (place: number) => Math.min(length - 1, Math.max(0, place));
  const moveTo = (from: number, place: number) => {
    const to = withinList(place);
    setMove(old => (old?.from === from && old.to === to ? old : { from, to }));
  };
  const placeOfPointer = () => {
    const [view, entries] = [viewOf(list.current!), list.current!.getBoundingClientRect()];
    const y = Math.min(view.bottom, Math.max(view.top, pointer.current.y));
    return withinList(Math.floor(((y - entries.top) / entries.height) * length));
  };
  const drawTo = (y: number) => {
    pointer.current.isDrawn ||= Math.abs(y - pointer.current.y) >= BEGINS_AFTER_PX;
    if (pointer.current.isDrawn) pointer.current.y = y;
  };
  const followPointer = (from: number) => {
    const { y, isDrawn } = pointer.current;
    if (isDrawn) {
      const { scroller, top, bottom } = viewOf(list.current!);
      scroller.scrollTop += (Math.min(0, y - top - EDGE_PX) + Math.max(0, y - bottom + EDGE_PX)) * SCROLL_SHARE;
    }
    moveTo(from, isDrawn ? placeOfPointer() : from);
    pointer.current.frame = requestAnimationFrame(() => followPointer(from));
  };
  const end = (last?: Move) => {
    cancelAnimationFrame(pointer.current.frame);
    pointer.current.frame = 0;
    setMove(undefined);
    if (last && last.from !== last.to) onMove(last.from, last.to);
  };

  const handleOf = (index: number) => ({
    onPointerDown(event: PointerEvent) {
      if (event.button !== 0) return;
      event.stopPropagation(); // the mouse would draw the whole list along
      event.currentTarget.setPointerCapture(event.pointerId);
      Object.assign(pointer.current, { y: event.clientY, isDrawn: false });
      followPointer(index);
    },
    onPointerMove: ({ clientY }: PointerEvent) => drawTo(clientY),
    onPointerUp({ clientY }: PointerEvent) {
      if (pointer.current.frame === 0) return; // Back has ended it
      drawTo(clientY); // it may be quicker than the window
      end(pointer.current.isDrawn ? { from: index, to: placeOfPointer() } : undefined);
    },
    onPointerCancel: () => end(),
    onClick({ detail }: MouseEvent) {
      if (detail > 0) return; // a pointer has already put it down
      if (move) end(move);
      else moveTo(index, index);
    },
    onKeyDown(event: KeyboardEvent) {
      const step = STEPS[event.key];
      if (!move || !(step || isBack(event))) return;
      event.preventDefault();
      if (step) moveTo(index, move.to + step);
      else end();
    },
    onBlur: () => pointer.current.frame === 0 && end(), // a pointer holds it without the focus
  });
  return { move, handleOf };
}

/** What the user sees of the list, without a header above it. */
function viewOf(list: HTMLElement) {
  const scroller = scrollerOf(list);
  const { top, bottom } = scroller.getBoundingClientRect();
  return { scroller, top: top + (Number.parseFloat(getComputedStyle(scroller).scrollPaddingTop) || 0), bottom };
}
