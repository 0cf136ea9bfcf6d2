import { host } from '../../../../core/host';
import type { Place } from '../../../../playback/readWindowPlace';
import { moveWindow } from './moveWindow';

/** The film goes back to the main window. Until it plays there it goes on here, while this window moves to the same place. */
export async function leaveFilmWindow(): Promise<void> {
  const moving = host.callWindow(0, 'readPlace').then(place => moveWindow(place as Place));
  const goingOn = host.callWindow(0, 'takeBack');
  await Promise.allSettled([moving, goingOn]); // the main window may have gone, or know nothing of the film any more
  window.close();
}
