import { expect, it, vi } from 'vitest';
import { downloadNewsAtom, host, store } from '../core/host';
import { Preferences, preferencesAtom } from '../core/Preferences';
import type { DownloadPlace } from '../platform/Downloads';
import { keepPlace, tellUntoldPlaces } from '../playback/places/untoldPlaces';
import { TestServer } from '../playback/testing/TestServer';
import { accountAtom } from '../session/accountAtom';
import { returnsAtom } from '../session/session';
import { sharePlaces } from './sharePlaces';

vi.mock('../core/host', async load => ({
  ...(await load<object>()),
  host: { keepDownloadPlace: vi.fn(async () => {}) },
}));
vi.mock('../session/accountAtom', async () => ({ accountAtom: (await import('jotai')).atom({}) }));
vi.mock('../session/userData', () => ({ onUserDataChanged: () => {} }));
vi.mock('./keepPlaces', () => ({ findPlayingId: () => undefined }));

const NOON = Date.parse('2026-05-01T12:00:00Z');

it('tells of what was watched offline when the server is back, though the download was deleted, and trusts no older answer', async () => {
  const server = new TestServer([]);
  server.answers['GET /Items'] = () => ({
    Items: [
      { Id: 'salt', UserData: {} },
      { Id: 'comet', UserData: { PlaybackPositionTicks: 7, LastPlayedDate: '2026-05-01T13:00:00Z' } },
    ],
  });
  const storePreference = vi.fn(async () => {});
  store.set(preferencesAtom, await Preferences.load({ loadPreferences: async () => ({}), storePreference }));
  sharePlaces();

  const places = [place({ userId: 'anna' }), place({ userId: 'ben', positionTicks: 30 })];
  showDownloads({ salt: places, comet: [place({ userId: 'anna' })] });
  showDownloads({});
  await signIn('anna');
  expect(server.listReceived('/Stopped')).toEqual([expect.objectContaining({ ItemId: 'salt', PositionTicks: 50 })]);
  expect(server.listReceived('/UserData')).toEqual([{ LastPlayedDate: new Date(NOON).toISOString() }]);
  await signIn('anna');
  expect(server.listReceived('/Stopped')).toHaveLength(1);
  await signIn('ben');
  expect(server.listReceived('/Stopped')[1]).toMatchObject({ ItemId: 'salt', PositionTicks: 30 });
  expect(storePreference).toHaveBeenLastCalledWith(expect.anything(), undefined); // nothing is left over

  server.isAway = true;
  showDownloads({ salt: [place({ userId: 'ben', isTold: true })] });
  await signIn('ben');
  expect(host.keepDownloadPlace).not.toHaveBeenCalled(); // what is stored of its answers is older

  async function signIn(userId: string) {
    store.set(accountAtom as unknown as Parameters<typeof store.set>[0], { userId, server });
    store.set(returnsAtom, count => count + 1);
    await new Promise(resolve => setTimeout(resolve, 50));
  }
});

it('keeps with a download that it was seen to its end, which has no place on the server', async () => {
  const server = new TestServer([]);
  server.answers['GET /Items'] = () => ({ Items: [{ Id: 'salt', UserData: { Played: true } }] });
  store.set(accountAtom as unknown as Parameters<typeof store.set>[0], { userId: 'anna', server });
  const begun = place({ userId: 'anna', positionTicks: 0, isTold: true });
  showDownloads({ salt: [begun] });
  sharePlaces();
  store.set(returnsAtom, count => count + 1);
  const seen = expect.objectContaining({ positionTicks: 0, isTold: true, isSeen: true });
  await expect.poll(() => vi.mocked(host.keepDownloadPlace).mock.lastCall).toEqual(['salt', seen]);
});

it('tells no place that waits once the server has heard of a later one', async () => {
  const server = new TestServer([{ Id: 'comet' }]);
  store.set(
    preferencesAtom,
    await Preferences.load({ loadPreferences: async () => ({}), storePreference: async () => {} }),
  );
  const account = { server, userId: 'anna', isAdministrator: false, deviceId: 'pc', streamHeaders: {} };
  keepPlace('comet', place({ userId: 'anna' }));
  keepPlace('comet', place({ userId: 'anna', isTold: true }));
  await tellUntoldPlaces(account);
  expect(server.listReceived('/Stopped')).toEqual([]);
  keepPlace('comet', place({ userId: 'anna' }));
  await tellUntoldPlaces(account);
  expect(server.listReceived('/Stopped')).toHaveLength(1);
});

it('tells later where a download was left whose end the server could not hear, though it knew that place before', () => {
  showDownloads({ salt: [place({ userId: 'anna', isTold: true })] });
  keepPlace('salt', place({ userId: 'anna' }));
  expect(host.keepDownloadPlace).toHaveBeenLastCalledWith('salt', place({ userId: 'anna' }));
});

const place = (more: Partial<DownloadPlace>): DownloadPlace => ({
  userId: '',
  positionTicks: 50,
  leftAtMs: NOON,
  ...more,
});

function showDownloads(downloads: Record<string, DownloadPlace[]>) {
  const news = Object.entries(downloads).map(
    ([itemId, places]) => [itemId, { itemId, status: 'complete', progress: 1, url: '', places }] as const,
  );
  store.set(downloadNewsAtom, new Map(news));
}
