import { useEffect, useEffectEvent, useRef } from 'react';
import { playback } from '../../../playback/playback';
import type { useItem } from '../ItemPage';

/** Plays an item as soon as it is loaded, and again when the user has it loaded anew, for which it gives the way. */
export function useAutoplay({ item, status, renew }: ReturnType<typeof useItem>, isWanted: boolean) {
  const isWaiting = useRef(isWanted);
  const play = useEffectEvent(() => {
    if (!isWaiting.current || status !== 'loaded' || !item) return;
    isWaiting.current = false;
    void playback.playItems({ items: [item], startIndex: 0, shuffle: false });
  });
  useEffect(() => play(), [item, status]);

  return async () => {
    isWaiting.current = isWanted;
    await renew();
  };
}
