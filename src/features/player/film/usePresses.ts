import { useStore } from 'jotai';
import { type MouseEvent, type PointerEvent, useEffect, useRef, useState } from 'react';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { ControlsEvent } from '../../../ui/player/followControls';
import { dragAtom } from '../controls/dragAtom';
import { countTap, type Tap } from './countTap';
import { toggleFullscreen } from './toggleFullscreen';

/** Each further tap of a finger. */
export const TAP_SECONDS = 10;
const LONGEST_TAP_MS = 500;
const SHOW_TAPS_FOR_MS = 600;
const DRAG_FROM_PX = 16;
/** So far a finger goes for the whole film. */
const WHOLE_FILM_PX = 1000;

/** What fingers and the mouse do on the picture itself, with the taps that have just made it jump. */
export function usePresses(hear: (event: ControlsEvent) => void) {
  const store = useStore();
  const press = useRef({ atMs: 0, x: 0, y: 0, closesMenu: false });
  const wasPlaying = useRef(false);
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
    const [across, down] = [clientX - press.current.x, clientY - press.current.y];
    const { seconds, durationSeconds } = store.get(playback.timesAtom);
    const length = durationSeconds ?? currentEntryOf(store.get(playback.stateAtom))?.durationSeconds;
    const from = store.get(dragAtom)?.from ?? seconds;
    const hasBegun = store.get(dragAtom) || Math.abs(across) > Math.max(DRAG_FROM_PX, Math.abs(down));
    if (!length || !hasBegun) return;
    store.set(dragAtom, { from, to: Math.min(length, Math.max(0, from + (across / WHOLE_FILM_PX) * length)) });
  };
  /** Where it has led. */
  const endDrag = () => {
    const end = store.get(dragAtom);
    if (end) hear('left');
    store.set(dragAtom, undefined);
    return end;
  };
  const listeners = {
    onPointerDown({ timeStamp: atMs, clientX: x, clientY: y }: PointerEvent) {
      press.current = { atMs, x, y, closesMenu: document.querySelector(':popover-open') !== null };
    },
    onPointerMove: (event: PointerEvent) => event.pointerType === 'touch' && drag(event),
    onPointerUp() {
      const end = endDrag();
      if (end) void playback.seek(end.to);
    },
    onPointerCancel: endDrag,
    onClick({ nativeEvent, detail }: MouseEvent) {
      if ((nativeEvent as globalThis.PointerEvent).pointerType === 'touch') return tap(nativeEvent);
      if (detail === 2) {
        toggleFullscreen();
        void playback.setPaused(!wasPlaying.current); // as it was before the first of the two presses
      } else {
        wasPlaying.current = !store.get(playback.stateAtom).isPaused;
        if (!press.current.closesMenu) void playback.togglePause();
      }
    },
  };
  return { taps, listeners };
}
