import { useAtomValue } from 'jotai';
import { useEffect, useEffectEvent, useRef } from 'react';
import { playItemsAtom } from '../../items';
import type { useItem } from '../ItemPage';

/** Plays an item as soon as it is loaded, and again when the user has it loaded anew, for which it gives the way. */
export function useAutoplay({ item, status, renew }: ReturnType<typeof useItem>, isWanted: boolean) {
  const playItems = useAtomValue(playItemsAtom);
  const isWaiting = useRef(isWanted);
  const play = useEffectEvent(() => {
    if (!isWaiting.current || status !== 'loaded' || !item || !playItems) return;
    isWaiting.current = false;
    void playItems({ items: [item], startIndex: 0, shuffle: false });
  });
  useEffect(() => play(), [item, status, playItems]);

  return async () => {
    isWaiting.current = isWanted;
    await renew();
  };
}
