import { useStore } from 'jotai';
import { useEffect } from 'react';
import { isUnderWay } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';

/** Whoever comes back later has come for something else, and may have gone on with the film at another device. */
const GOES_ON_WITHIN_MS = 60_000;

/** Nobody looks at what another app covers. A film that plays on a receiver goes on. */
export function useRestInBackground(isWanted: boolean): void {
  const store = useStore();
  useEffect(() => {
    if (!isWanted) return;
    let pausedAtMs: number | undefined;
    const follow = () => {
      const isHidden = document.visibilityState === 'hidden';
      const isHere = store.get(playback.playerTypeAtom) === 'engine';
      if (!isHidden && pausedAtMs && Date.now() - pausedAtMs < GOES_ON_WITHIN_MS) void playback.setPaused(false);
      pausedAtMs = isHidden && isHere && isUnderWay(store.get(playback.stateAtom)) ? Date.now() : undefined;
      if (pausedAtMs) void playback.setPaused(true);
    };
    document.addEventListener('visibilitychange', follow);
    return () => document.removeEventListener('visibilitychange', follow);
  }, [isWanted, store]);
}
