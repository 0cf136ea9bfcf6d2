import { useStore } from 'jotai';
import { useEffect, useState } from 'react';
import { playback } from '../../../../playback/playback';
import { findSungLine } from './findSungLine';
import type { Words } from './Words';

/**
 * So far the player's word may set the clock back, and no line shall flicker for that. Whoever has paused at a line may
 * stand a little before it too.
 */
const JITTER_SECONDS = 0.2;

/** The index of the line that is sung now. With an offset the lines come so much earlier. */
export function useSungLine(words: Words, offsetSeconds: number): number {
  const store = useStore();
  const [sung, setSung] = useState(() => findSungLine(words, playback.readSeconds() + offsetSeconds + JITTER_SECONDS));
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const follow = () => {
      clearTimeout(timer);
      const now = playback.readSeconds() + offsetSeconds;
      setSung(shown => (findSungLine(words, now + JITTER_SECONDS) === shown ? shown : findSungLine(words, now)));
      if (store.get(playback.stateAtom).status !== 'Playing') return;
      const next = words.reduce(
        (soonest, { seconds }) => (seconds > now ? Math.min(soonest, seconds) : soonest),
        Infinity,
      );
      const { speed } = store.get(playback.timesAtom);
      if (next < Infinity) timer = setTimeout(follow, ((next - now) / speed) * 1000);
    };
    follow();
    const ends = [store.sub(playback.timesAtom, follow), store.sub(playback.stateAtom, follow)];
    return () => {
      for (const end of ends) end();
      clearTimeout(timer);
    };
  }, [store, words, offsetSeconds]);
  return sung;
}
