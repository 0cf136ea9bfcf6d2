import { useAtomValue } from 'jotai';
import { currentEntryOf } from '../PlaybackState';
import { playback } from '../playback';

/** Where the entry is, in seconds. A jump that is about to come counts already. */
export function useTimes() {
  const { 'time-pos': position, duration, 'demuxer-cache-time': loaded } = useAtomValue(playback.engineAtom);
  const entry = currentEntryOf(useAtomValue(playback.stateAtom));
  const pendingSkip = useAtomValue(playback.pendingSkipAtom);
  const length = duration ?? entry?.durationSeconds ?? 0; // 0 for a live channel, which has no end
  const target = Math.max(0, (position ?? 0) + pendingSkip);
  return { seconds: length ? Math.min(target, length) : target, length, loaded: loaded ?? 0 };
}
