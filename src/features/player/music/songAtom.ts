import { atom } from 'jotai';
import { isFilmPlayingAtom } from '../../../playback/isFilmPlayingAtom';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { isBook } from '../../../playback/targets/createBookReader';

/** What plays while the user looks at the pages: a song, or a film on a television. An open book hides them. */
export const besidePagesAtom = atom(get => {
  const entry = get(isFilmPlayingAtom) ? undefined : currentEntryOf(get(playback.stateAtom));
  return isBook(entry?.item) ? undefined : entry;
});

/** What plays, if there is nothing to see. */
export const songAtom = atom(get => {
  const entry = get(besidePagesAtom);
  return entry?.isVideo ? undefined : entry;
});
