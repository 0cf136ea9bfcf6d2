import { useStore } from 'jotai';
import { useEffect } from 'react';
import { isUnderWay } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';

/** Nobody looks at what another app covers. A film that plays on a receiver goes on. */
export function useRestInBackground(isWanted: boolean): void {
  const store = useStore();
  useEffect(() => {
    if (!isWanted) return;
    let wasPlaying = false;
    const follow = () => {
      const isHidden = document.visibilityState === 'hidden';
      const isHere = store.get(playback.playerTypeAtom) === 'engine';
      if (!isHidden && wasPlaying) void playback.setPaused(false);
      wasPlaying = isHidden && isHere && isUnderWay(store.get(playback.stateAtom));
      if (wasPlaying) void playback.setPaused(true);
    };
    document.addEventListener('visibilitychange', follow);
    return () => document.removeEventListener('visibilitychange', follow);
  }, [isWanted, store]);
}
