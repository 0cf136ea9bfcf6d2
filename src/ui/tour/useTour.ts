import { usePostFrameEffect } from '../usePostFrameEffect';
import { usePreferenceState } from '../usePreferenceState';
import { startTour } from './startTour';
import type { TourStop } from './Tour';

/** Shows a newcomer around once, as soon as the page is ready. The preference keeps that it was done. */
export function useTour(preference: string, isReady: boolean, listStops: () => readonly TourStop[]): void {
  const [isDone, setIsDone] = usePreferenceState(preference);
  usePostFrameEffect(() => {
    if (isReady && !isDone && startTour(listStops())) void setIsDone(true).catch(() => {}); // the host tells of a full disk
  }, [isReady, isDone]);
}
