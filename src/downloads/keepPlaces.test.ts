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

it('keeps a place for whoever has watched, though somebody else is signed in by the end', () => {
  vi.stubGlobal('window', new EventTarget());
  onTestFinished(() => void vi.unstubAllGlobals());
  store.set(downloadNewsAtom, new Map([['salt', { itemId: 'salt', status: 'complete', progress: 1, url: '' }]]));
  keepPlaces();
  set(accountAtom, { userId: 'anna' });
  set(playback.stateAtom, { queue: [{ item: { id: 'salt' } }], currentItemIndex: 0 });
  set(playback.timesAtom, { seconds: 30 });
  set(playback.timesAtom, { seconds: 35 });

  set(accountAtom, { userId: 'ben' });
  set(playback.stateAtom, { queue: [] });
  expect(host.keepDownloadPlace).toHaveBeenLastCalledWith(
    'salt',
    expect.objectContaining({ userId: 'anna', positionTicks: 350_000_000 }),
  );
});

const set = (target: unknown, value: object) => store.set(target as Parameters<typeof store.set>[0], value);
