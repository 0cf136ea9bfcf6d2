import { atom } from 'jotai';
import { currentEntryOf } from './PlaybackState';
import { playback } from './playback';

/** Then it lies over all pages, while songs play beside them. */
export const isFilmPlayingAtom = atom(get => currentEntryOf(get(playback.stateAtom))?.isVideo ?? false);
