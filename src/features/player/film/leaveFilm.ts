import { store, windowNumber } from '../../../core/host';
import { playback } from '../../../playback/playback';
import { leaveFilmWindow } from './window/leaveFilmWindow';

/** Back to the pages. A film on a television, or in another window, plays on beside them. */
export function leaveFilm(): void {
  if (windowNumber !== 0) void leaveFilmWindow();
  else if (store.get(playback.isElsewhereAtom)) playback.setAside(true);
  else void playback.close();
}
