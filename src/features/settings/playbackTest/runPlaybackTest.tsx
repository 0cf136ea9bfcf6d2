import { store } from '../../../core/host';
import { isUnderWay } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { openOverlay } from '../../../ui/controls/openOverlay';
import { PlaybackTest } from './PlaybackTest';

/** Shows what this machine plays. */
export function runPlaybackTest(kind: 'video' | 'audio'): void {
  if (isUnderWay(store.get(playback.stateAtom))) void playback.setPaused(true); // else nobody could tell what sounds
  openOverlay(close => <PlaybackTest kind={kind} onClose={close} />);
}
