import { atom } from 'jotai';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';

/** What plays, if there is nothing to see. */
export const songAtom = atom(get => {
  const entry = currentEntryOf(get(playback.stateAtom));
  return entry?.isVideo ? undefined : entry;
});
