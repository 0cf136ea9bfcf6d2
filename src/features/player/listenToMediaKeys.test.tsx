import { expect, it, onTestFinished, vi } from 'vitest';
import type { NowPlaying } from './createPlayback';
import { listenToMediaKeys } from './listenToMediaKeys';

it('turns several skips into one jump inside the film, and pauses only what plays', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const playback = { togglePause: vi.fn(), seek: vi.fn(), next: vi.fn(), previous: vi.fn(), close: vi.fn() };
  let now: NowPlaying | undefined;
  onTestFinished(listenToMediaKeys(playback, () => now));
  const press = (...keys: string[]) => {
    for (const key of keys) window.dispatchEvent(new KeyboardEvent('keydown', { key, cancelable: true }));
  };

  press('MediaPlayPause');
  expect(playback.togglePause).not.toHaveBeenCalled();

  const engine = { 'time-pos': 100, duration: 120, pause: false };
  now = { item: {}, hasNext: true, hasPrevious: false, status: 'playing', engine } as NowPlaying;
  press('MediaFastForward', 'MediaFastForward', 'MediaRewind');
  vi.advanceTimersByTime(499);
  expect(playback.seek).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  press('MediaStepForward', 'MediaSkipForward');
  vi.advanceTimersByTime(500);
  expect(playback.seek.mock.calls).toEqual([[115], [120]]);

  press('MediaPlay', 'MediaPause', 'MediaTrackNext', 'MediaTrackPrevious');
  expect(playback.togglePause).toHaveBeenCalledTimes(1);
  expect(playback.next).toHaveBeenCalledTimes(1);
  expect(playback.previous).not.toHaveBeenCalled();
});
