import type { createPlayback } from '../createPlayback';
import { SKIP_SECONDS } from '../createSkips';
import { currentEntryOf, nextIndexOf, type PlaybackState } from '../PlaybackState';

type Playback = Pick<
  ReturnType<typeof createPlayback>,
  'togglePause' | 'setPaused' | 'skip' | 'next' | 'previous' | 'close'
>;

/** The keys of remote controls and keyboards that are there for playing. They work wherever the focus is. */
export function listenToMediaKeys(playback: Playback, read: () => PlaybackState): () => void {
  const forward = () => playback.skip(SKIP_SECONDS);
  const backward = () => playback.skip(-SKIP_SECONDS);
  const actions: Record<string, () => unknown> = {
    MediaTrackNext: () => nextIndexOf(read()) !== undefined && playback.next(),
    MediaTrackPrevious: () => (read().currentItemIndex ?? 0) > 0 && playback.previous(),
    MediaFastForward: forward,
    MediaSkipForward: forward,
    MediaStepForward: forward,
    MediaRewind: backward,
    MediaSkipBackward: backward,
    MediaStepBackward: backward,
    MediaPlayPause: playback.togglePause,
    MediaPause: () => playback.setPaused(true),
    MediaPlay: () => playback.setPaused(false),
    MediaStop: playback.close,
  };
  const hear = (event: KeyboardEvent) => {
    const act = actions[event.key];
    if (!act || !currentEntryOf(read()) || event.defaultPrevented) return;
    event.preventDefault();
    act();
  };
  window.addEventListener('keydown', hear);
  return () => window.removeEventListener('keydown', hear);
}
