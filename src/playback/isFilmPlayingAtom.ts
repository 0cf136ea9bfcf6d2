import { atom } from 'jotai';
import { currentEntryOf } from './PlaybackState';
import { playback } from './playback';

/** Then it lies over all pages, while songs, and films that were put aside, play beside them. */
export const isFilmPlayingAtom = atom(get => {
  const state = get(playback.stateAtom);
  return !state.isAside && (currentEntryOf(state)?.isVideo ?? false);
});
