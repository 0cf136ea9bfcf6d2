import { expect, it, onTestFinished, vi } from 'vitest';
import { STOPPED } from '../PlaybackState';
import { createMediaEntry } from '../queue/QueueEntry';
import { listenToMediaKeys } from './listenToMediaKeys';

it('does what its keys say, only while something plays', () => {
  const playback = {
    togglePause: vi.fn(),
    setPaused: vi.fn(),
    skip: vi.fn(),
    next: vi.fn(),
    previous: vi.fn(),
    close: vi.fn(),
  };
  let state = STOPPED;
  onTestFinished(listenToMediaKeys(playback, () => state));
  const press = (...keys: string[]) => {
    for (const key of keys) window.dispatchEvent(new KeyboardEvent('keydown', { key, cancelable: true }));
  };
  press('MediaPlayPause');
  expect(playback.togglePause).not.toHaveBeenCalled();

  const entry = createMediaEntry({
    id: 'a',
    title: 'A',
    durationSeconds: 60,
    isVideo: true,
    url: 'http://localhost/a',
  });
  state = { ...STOPPED, status: 'Playing', queue: [entry, entry], currentItemIndex: 0, repeatMode: 'RepeatNone' };
  press('MediaPlay', 'MediaPause', 'MediaFastForward', 'MediaRewind', 'MediaTrackNext', 'MediaTrackPrevious');
  expect(playback.setPaused.mock.calls).toEqual([[false], [true]]);
  expect(playback.skip.mock.calls).toEqual([[15], [-15]]);
  expect(playback.next).toHaveBeenCalledTimes(1);
  expect(playback.previous).not.toHaveBeenCalled();
});
