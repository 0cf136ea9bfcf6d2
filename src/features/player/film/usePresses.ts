import { useStore } from 'jotai';
import { type MouseEvent, type PointerEvent, useEffect, useRef, useState } from 'react';
import { windowNumber } from '../../../core/host';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { ControlsEvent } from '../../../ui/player/followControls';
import { dragAtom } from '../controls/dragAtom';
import { countTap, type Tap } from './countTap';
import { toggleFullscreen } from './toggleFullscreen';
import { toggleWindowSize } from './window/toggleWindowSize';

/** Each further tap of a finger. */
export const TAP_SECONDS = 10;
const LONGEST_TAP_MS = 500;
/** No system takes two presses for one that lie further apart. */
const LONGEST_DOUBLE_CLICK_MS = 1000;
const SHOW_TAPS_FOR_MS = 600;
const DRAG_FROM_PX = 16;
const DRAG_WINDOW_FROM_PX = 4;
/** So far a finger goes for the whole film. */
const WHOLE_FILM_PX = 1000;

/** What fingers and the mouse do on the picture itself, with the taps that have just made it jump. */
export function usePresses(hear: (event: ControlsEvent) => void) {
  const store = useStore();
  const press = useRef({ atMs: 0, x: 0, y: 0, closesMenu: false, hasMovedWindow: false, isPinch: false });
  const firstClick = useRef({ atMs: Number.NEGATIVE_INFINITY, wasPlaying: false });
  const [taps, setTaps] = useState<Tap>();
  const lastTap = useRef<Tap>(undefined);
  useEffect(() => {
    if (!taps) return;
    const timer = setTimeout(setTaps, SHOW_TAPS_FOR_MS, undefined);
    return () => clearTimeout(timer);
  }, [taps]);

  const tap = (event: globalThis.MouseEvent) => {
    if (press.current.closesMenu || event.timeStamp - press.current.atMs > LONGEST_TAP_MS) return;
    lastTap.current = countTap(lastTap.current, event);
    const { side, times } = lastTap.current;
    if (times <= 2) hear('tapped'); // the second one leaves the controls as they were
    if (times === 1) return;
    setTaps(lastTap.current);
    playback.skip(side === 'left' ? -TAP_SECONDS : TAP_SECONDS);
  };
  const drag = ({ clientX, clientY }: PointerEvent) => {
    const { seconds, durationSeconds } = store.get(playback.timesAtom);
    const length = durationSeconds ?? currentEntryOf(store.get(playback.stateAtom))?.durationSeconds;
    const before = store.get(dragAtom);
    const { x, y, isPinch } = press.current;
    const isMeant = before || Math.abs(clientX - x) > Math.max(DRAG_FROM_PX, Math.abs(clientY - y));
    if (!length || !isMeant || isPinch) return;
    if (!before) press.current.x = clientX; // it counts from here on: a tap that slips a little leads nowhere
    const from = before?.from ?? seconds;
    const part = (clientX - press.current.x) / WHOLE_FILM_PX;
    store.set(dragAtom, { from, to: Math.min(length, Math.max(0, from + part * length)) });
  };
  /** The place that was taken hold of stays under the pointer. */
  const dragWindow = ({ currentTarget, pointerId, clientX, clientY }: PointerEvent) => {
    const [across, down] = [clientX - press.current.x, clientY - press.current.y];
    press.current.hasMovedWindow ||= Math.hypot(across, down) > DRAG_WINDOW_FROM_PX;
    if (!press.current.hasMovedWindow) return;
    currentTarget.setPointerCapture(pointerId); // it may be quicker than the window
    window.moveBy(across, down);
  };
  /** Where it has led. */
  const endDrag = () => {
    const end = store.get(dragAtom);
    if (end) hear('left');
    store.set(dragAtom, undefined);
    return end;
  };
  const listeners = {
    onPointerDown({ isPrimary, timeStamp: atMs, clientX: x, clientY: y }: PointerEvent) {
      const closesMenu = document.querySelector('[popover=auto]:popover-open') !== null;
      press.current = { atMs, x, y, closesMenu, hasMovedWindow: false, isPinch: !isPrimary };
      if (!isPrimary) endDrag();
    },
    onPointerMove(event: PointerEvent) {
      if (event.pointerType === 'touch') drag(event);
      else if (windowNumber !== 0 && event.buttons === 1) dragWindow(event);
    },
    onPointerUp() {
      const end = endDrag();
      if (end && end.to !== end.from) void playback.seek(end.to);
    },
    onPointerCancel: endDrag,
    onClick({ nativeEvent, detail }: MouseEvent) {
      if ((nativeEvent as globalThis.PointerEvent).pointerType === 'touch') return tap(nativeEvent);
      if (press.current.hasMovedWindow) return;
      const { timeStamp: atMs } = nativeEvent;
      if (detail === 2) {
        if (atMs - firstClick.current.atMs > LONGEST_DOUBLE_CLICK_MS) return; // it has hit a button that is gone since
        if (windowNumber === 0) toggleFullscreen();
        else void toggleWindowSize();
        void playback.setPaused(!firstClick.current.wasPlaying); // as it was before the first of the two presses
      } else {
        firstClick.current = { atMs, wasPlaying: !store.get(playback.stateAtom).isPaused };
        if (!press.current.closesMenu) void playback.togglePause();
      }
    },
  };
  return { taps, listeners };
}
