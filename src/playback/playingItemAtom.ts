import { atom } from 'jotai';
import { currentEntryOf } from './PlaybackState';
import { playback } from './playback';

/** What is heard or seen now, for views that need no more of it. */
export const playingItemAtom = atom(get => currentEntryOf(get(playback.stateAtom))?.item);

/** How a list marks what plays. */
export const playingMarkAtom = atom(get => (get(playback.stateAtom).status === 'Paused' ? 'paused' : true));
