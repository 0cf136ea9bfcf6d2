import { usePostFrameEffect } from '../usePostFrameEffect';
import { usePreferenceState } from '../usePreferenceState';
import type { TourStop } from './Tour';

/** Shows a newcomer around once, as soon as the page is ready. The preference keeps that it was done. */
export function useTour(preference: string, isReady: boolean, listStops: () => readonly TourStop[]): void {
  const [isDone, setIsDone] = usePreferenceState(preference);
  usePostFrameEffect(() => {
    if (isReady && !isDone) void show();
  }, [isReady, isDone]);

  async function show(): Promise<void> {
    const { startTour } = await import('./startTour');
    if (startTour(listStops())) await setIsDone(true).catch(() => {}); // the host tells of a full disk
  }
}
