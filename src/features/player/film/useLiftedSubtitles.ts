import { useAtomValue } from 'jotai';
import { type RefObject, useEffect } from 'react';
import { playback } from '../../../playback/playback';

/** Subtitles that the player draws keep above the lower bar, as text does. */
export function useLiftedSubtitles(screen: RefObject<HTMLElement | null>, areControlsShown: boolean): void {
  const areDrawn = useAtomValue(playback.areSubtitlesDrawnAtom);
  const mustLift = areDrawn && areControlsShown;
  useEffect(() => {
    if (!mustLift) return;
    void playback.liftSubtitles(screen.current!.querySelector<HTMLElement>('[data-bars] > footer')?.offsetHeight ?? 0);
    return () => void playback.liftSubtitles(0);
  }, [mustLift, screen]);
}
