import { atom, useAtomValue } from 'jotai';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';

/** A channel grows while it is watched. */
const isEndlessAtom = atom(get => get(playback.streamAtom)?.source?.isInfiniteStream ?? false);

/** Where the entry is, in seconds. A jump that is about to come counts already. */
export function useTimes() {
  const { seconds, durationSeconds, loadedSeconds: loaded = 0, speed } = useAtomValue(playback.timesAtom);
  const entry = currentEntryOf(useAtomValue(playback.stateAtom));
  const pendingSkip = useAtomValue(playback.pendingSkipAtom);
  const isEndless = useAtomValue(isEndlessAtom);
  const length = durationSeconds ?? entry?.durationSeconds ?? 0; // of a channel, what can be seen again
  const target = Math.max(0, seconds + pendingSkip);
  const shown = length ? Math.min(target, length) : target;
  const secondsLeft = length && !isEndless ? length - shown : undefined;
  return { seconds: shown, length, loaded, secondsLeft, speed };
}
