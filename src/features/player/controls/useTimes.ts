import { useAtomValue } from 'jotai';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';

/** Where the entry is, in seconds. A jump that is about to come counts already. */
export function useTimes() {
  const { seconds, durationSeconds, loadedSeconds: loaded = 0 } = useAtomValue(playback.timesAtom);
  const entry = currentEntryOf(useAtomValue(playback.stateAtom));
  const pendingSkip = useAtomValue(playback.pendingSkipAtom);
  const length = durationSeconds ?? entry?.durationSeconds ?? 0; // 0 for a live channel, which has no end
  const target = Math.max(0, seconds + pendingSkip);
  return { seconds: length ? Math.min(target, length) : target, length, loaded };
}
