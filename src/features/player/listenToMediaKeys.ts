import type { createPlayback, NowPlaying } from './createPlayback';

const SKIP_SECONDS = 15;
/** So long after the last press, several of them become one jump. */
const JUMP_AFTER_MS = 500;

type Playback = Pick<ReturnType<typeof createPlayback>, 'togglePause' | 'seek' | 'next' | 'previous' | 'close'>;

/** The keys of remote controls and keyboards that are there for playing. They work wherever the focus is. */
export function listenToMediaKeys(playback: Playback, readNow: () => NowPlaying | undefined): () => void {
  let skipped = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const forgetSkips = () => {
    clearTimeout(timer);
    skipped = 0;
  };
  const jump = () => {
    const { 'time-pos': position, duration } = readNow()?.engine ?? {};
    const wanted = Math.max(0, (position ?? 0) + skipped);
    void playback.seek(Math.min(wanted, duration ?? wanted)); // a live channel has no end
    forgetSkips();
  };
  const skip = (seconds: number) => {
    clearTimeout(timer);
    skipped += seconds;
    timer = setTimeout(jump, JUMP_AFTER_MS);
  };
  const forward = () => skip(SKIP_SECONDS);
  const backward = () => skip(-SKIP_SECONDS);
  const isPaused = () => readNow()?.engine.pause ?? false;

  const actions: Record<string, () => unknown> = {
    MediaTrackNext: () => readNow()?.hasNext && playback.next(),
    MediaTrackPrevious: () => readNow()?.hasPrevious && playback.previous(),
    MediaFastForward: forward,
    MediaSkipForward: forward,
    MediaStepForward: forward,
    MediaRewind: backward,
    MediaSkipBackward: backward,
    MediaStepBackward: backward,
    MediaPlayPause: playback.togglePause,
    MediaPause: () => !isPaused() && playback.togglePause(),
    MediaPlay: () => isPaused() && playback.togglePause(),
    MediaStop: playback.close,
  };
  const hear = (event: KeyboardEvent) => {
    const act = actions[event.key];
    if (!act || !readNow() || event.defaultPrevented) return;
    event.preventDefault();
    if (act !== forward && act !== backward) forgetSkips();
    act();
  };
  window.addEventListener('keydown', hear);
  return () => {
    forgetSkips();
    window.removeEventListener('keydown', hear);
  };
}
