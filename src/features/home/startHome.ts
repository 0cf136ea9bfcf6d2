import { store } from '../../core/host';
import { currentEntryOf } from '../../playback/PlaybackState';
import { playback } from '../../playback/playback';
import { onUserDataChanged } from '../../session/userData';
import { homeDataAtom } from './homeDataAtom';

/** Whoever comes back to the page after a film finds what comes next in its place, and sees no row move. */
export function startHome(): void {
  const renewProgress = () => {
    const isPlaying = currentEntryOf(store.get(playback.stateAtom)) !== undefined; // each song of an album has marks
    store.get(homeDataAtom)?.renewProgress(isPlaying);
  };
  onUserDataChanged(renewProgress);
  window.addEventListener('focus', renewProgress); // of a film that rests on another device no server tells by itself
}
