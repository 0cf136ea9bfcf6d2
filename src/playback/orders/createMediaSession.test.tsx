import { atom, createStore } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { type PlaybackState, STOPPED } from '../PlaybackState';
import { createMediaEntry } from '../queue/QueueEntry';
import type { Times } from '../targets/PlaybackTarget';
import { createMediaSession } from './createMediaSession';

it('tells the system what plays, and does what it asks for', async () => {
  const { playback, store, show, tick, press } = openSession();
  const entry = (title: string) =>
    createMediaEntry({ id: title, title, artist: 'Ada Quill', durationSeconds: 60, isVideo: false, url: 'http://a/b' });
  const queue = [entry('One'), entry('Two')];
  show({ queue, currentItemIndex: 0, status: 'Playing', repeatMode: 'RepeatNone' });
  const session = navigator.mediaSession;
  expect(session.metadata).toMatchObject({ title: 'One', artist: 'Ada Quill' });
  expect(session.playbackState).toBe('playing');
  expect(press('previoustrack')).toBe(false);
  expect(press('nexttrack')).toBe(true);
  expect(playback.next).toHaveBeenCalledOnce();

  tick({ seconds: 4, durationSeconds: 60, speed: 1 });
  press('seekbackward');
  press('seekforward', { seekOffset: 90 });
  press('seekto', { seekTime: 30 });
  expect(playback.seek.mock.calls).toEqual([[0], [60], [30]]);
  press('pause');
  press('play');
  expect(playback.setPaused.mock.calls).toEqual([[true], [false]]);

  show({ currentItemIndex: 1, status: 'Paused' });
  expect(session.playbackState).toBe('paused');
  expect(session.metadata?.title).toBe('Two');
  expect(press('nexttrack')).toBe(false);

  store.set(playback.stateAtom, STOPPED);
  expect(session.playbackState).toBe('none');
  expect(session.metadata).toBeNull();
  expect(press('play')).toBe(false);
});

it('tells a new position only when the system would show a wrong one', () => {
  const { show, tick } = openSession();
  const tell = vi.spyOn(navigator.mediaSession, 'setPositionState');
  const entry = createMediaEntry({ id: 'a', title: 'A', durationSeconds: 60, isVideo: true, url: 'http://a/b' });
  tick({ seconds: 10, durationSeconds: 60, speed: 1 });
  show({ queue: [entry], currentItemIndex: 0, status: 'Playing' });
  tell.mockClear();
  tick({ seconds: 10.3 });
  expect(tell).not.toHaveBeenCalled();
  tick({ seconds: 15 });
  expect(tell.mock.calls).toEqual([[{ duration: 60, position: 15, playbackRate: 1 }]]);
});

function openSession() {
  const store = createStore();
  const stateAtom = atom(STOPPED);
  const timesAtom = atom<Times>({ seconds: 0, speed: 1 });
  const work = () => vi.fn(async () => {});
  const playback = {
    ...{ stateAtom, timesAtom, next: work(), previous: work(), close: work() },
    seek: vi.fn(async (_: number) => {}),
    setPaused: vi.fn(async (_: boolean) => {}),
  };
  const actions = new Map<string, MediaSessionActionHandler | null>();
  const offer = vi.spyOn(navigator.mediaSession, 'setActionHandler').mockImplementation((name, act) => {
    actions.set(name, act);
  });
  const end = createMediaSession(store, playback);
  onTestFinished(() => {
    store.set(stateAtom, STOPPED);
    end();
    offer.mockRestore();
  });
  return {
    playback,
    store,
    show: (changes: Partial<PlaybackState>) => store.set(stateAtom, state => ({ ...state, ...changes })),
    tick: (changes: Partial<Times>) => store.set(timesAtom, times => ({ ...times, ...changes })),
    /** False where the system is offered no such thing. */
    press(action: MediaSessionAction, details = {}): boolean {
      const act = actions.get(action);
      act?.({ action, ...details });
      return Boolean(act);
    },
  };
}
