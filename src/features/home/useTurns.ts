import { useAtomValue } from 'jotai';
import { type RefObject, useEffect, useEffectEvent } from 'react';
import { isFilmPlayingAtom } from '../../playback/isFilmPlayingAtom';
import { isStill } from '../../ui/isStill';

/**
 * Turns to the next title each time the one that is `shown` has stood for so long. Never below a film or out of sight, nor
 * while a menu of it is open, which would then be about another one, or a hand draws it.
 */
export function useTurns(place: RefObject<Element | null>, shown: unknown, everyMs: number, onTurn: () => void): void {
  const isBehindPlayer = useAtomValue(isFilmPlayingAtom);
  const turn = useEffectEvent(onTurn);
  // Whoever comes back finds what they left, with the full time: effects end while another page is on top.
  useEffect(() => {
    if (isBehindPlayer || isStill()) return;
    const timer = setInterval(() => {
      const isSeen = !document.hidden && place.current!.getBoundingClientRect().bottom >= 0;
      if (isSeen && !place.current!.matches(':has(:popover-open), [data-dragged]')) turn();
    }, everyMs);
    return () => clearInterval(timer);
  }, [place, shown, everyMs, isBehindPlayer]);
}
