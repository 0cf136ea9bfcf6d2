import { atom } from 'jotai';
import { isFilmPlayingAtom } from '../../../playback/isFilmPlayingAtom';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';

/** What plays while the user looks at the pages: a song, or a film on a television. */
export const besidePagesAtom = atom(get =>
  get(isFilmPlayingAtom) ? undefined : currentEntryOf(get(playback.stateAtom)),
);

/** What plays, if there is nothing to see. */
export const songAtom = atom(get => {
  const entry = get(besidePagesAtom);
  return entry?.isVideo ? undefined : entry;
});
