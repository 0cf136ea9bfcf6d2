import { store } from '../../../core/host';
import { playback } from '../../../playback/playback';

/** Back to the pages. A film on a television plays on, beside them. */
export function leaveFilm(): void {
  if (store.get(playback.playerTypeAtom) === 'receiver') playback.setAside(true);
  else void playback.close();
}
