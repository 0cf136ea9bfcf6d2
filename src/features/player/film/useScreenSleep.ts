import { useStore } from 'jotai';
import { type RefObject, useEffect } from 'react';
import { playback } from '../../../playback/playback';

const RESTS_AFTER_MS = 30_000;
/** After each of these there may be another picture to see. */
const SIGNS_OF_LIFE = ['pointermove', 'pointerdown', 'keydown', 'resize'];

/** The browser keeps the screen on for as long as the element plays, also while the same picture stands there all night. */
export function useScreenSleep(video: RefObject<HTMLVideoElement | null>, isStill: boolean): void {
  const store = useStore();
  useEffect(() => {
    if (!isStill) return;
    const element = video.current!;
    let timer: ReturnType<typeof setTimeout>;
    const wake = () => {
      clearTimeout(timer);
      timer = setTimeout(() => element.pause(), RESTS_AFTER_MS);
      if (element.paused) element.play().catch(() => {}); // it has gone
    };
    wake();
    const stopFollowing = store.sub(playback.timesAtom, wake); // another app may let it jump
    for (const sign of SIGNS_OF_LIFE) window.addEventListener(sign, wake);
    return () => {
      wake();
      clearTimeout(timer);
      stopFollowing();
      for (const sign of SIGNS_OF_LIFE) window.removeEventListener(sign, wake);
    };
  }, [video, isStill, store]);
}
