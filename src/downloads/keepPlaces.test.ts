import { expect, it, onTestFinished, vi } from 'vitest';
import { downloadNewsAtom, host, store } from '../core/host';
import { playback } from '../playback/playback';
import { accountAtom } from '../session/accountAtom';
import { keepPlaces } from './keepPlaces';

vi.mock('../core/host', async load => ({
  ...(await load<object>()),
  host: { keepDownloadPlace: vi.fn(async () => {}) },
}));
vi.mock('../session/accountAtom', async () => ({ accountAtom: (await import('jotai')).atom({}) }));
vi.mock('../playback/playback', async () => {
  const { atom } = await import('jotai');
  return { playback: { stateAtom: atom({}), timesAtom: atom({}) } };
});

const NOON = Date.parse('2026-05-01T12:00:00Z');

it('keeps a place for whoever has watched, and of when they did, though somebody else closes the film later', () => {
  vi.stubGlobal('window', new EventTarget());
  vi.useFakeTimers({ now: NOON });
  onTestFinished(() => void vi.unstubAllGlobals().useRealTimers());
  store.set(downloadNewsAtom, new Map([['salt', { itemId: 'salt', status: 'complete', progress: 1, url: '' }]]));
  keepPlaces();
  set(accountAtom, { userId: 'anna' });
  set(playback.stateAtom, { queue: [{ item: { id: 'salt' } }], currentItemIndex: 0 });
  set(playback.timesAtom, { seconds: 30 });
  set(playback.timesAtom, { seconds: 35 });
  vi.advanceTimersByTime(1000); // paused there
  expect(host.keepDownloadPlace).toHaveBeenLastCalledWith(
    'salt',
    expect.objectContaining({ positionTicks: 350_000_000 }),
  );

  vi.setSystemTime(NOON + 3_600_000);
  set(playback.timesAtom, { seconds: 35, loadedSeconds: 90 });
  set(accountAtom, { userId: 'ben' });
  set(playback.stateAtom, { queue: [] });
  expect(host.keepDownloadPlace).toHaveBeenLastCalledWith('salt', {
    userId: 'anna',
    positionTicks: 350_000_000,
    leftAtMs: NOON,
  });
});

const set = (target: unknown, value: object) => store.set(target as Parameters<typeof store.set>[0], value);
