import { openOverlay } from '../controls/openOverlay';
import { findStop, Tour, type TourStop } from './Tour';

/**
 * Explains the views with these marks one after another. Those that aren't shown are left out. False when none is, or
 * when something else lies over the page.
 */
export function startTour(stops: readonly TourStop[]): boolean {
  const shown = stops.filter(({ at, comesLater }) => comesLater || findStop(at));
  if (shown.length === 0 || document.querySelector(':modal')) return false;
  openOverlay(close => <Tour stops={shown} onEnd={close} />);
  return true;
}
