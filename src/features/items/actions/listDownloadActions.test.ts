import { atom } from 'jotai';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { downloadNewsAtom, store } from '../../../core/host';
import type { Download, DownloadFile } from '../../../platform/Downloads';
import { TestServer } from '../../../playback/testing/TestServer';
import type { Account } from '../../../session/Account';
import { currentUserAtom } from '../../../session/session';
import { showMessage } from '../../../ui/controls/showMessage';
import { listDownloadActions } from './listDownloadActions';

const started: string[] = [];
let refused = '';
let account: Account;

vi.mock('../../../ui/controls/showMessage', () => ({ showMessage: vi.fn() }));
vi.mock('../../../session/accountAtom', () => ({ accountAtom: atom(() => account), requireAccount: () => account }));
vi.mock('../../../core/host', async original => ({
  ...(await original<object>()),
  host: {
    async startDownload({ itemId }: DownloadFile) {
      if (itemId === refused) throw new Error('refused');
      started.push(itemId);
    },
    async resumeDownload() {},
    listDownloads: async () => [...store.get(downloadNewsAtom).values()],
  },
}));

beforeEach(() => {
  const episodes = [
    { Id: 'first', Type: 'Episode', CanDownload: true },
    { Id: 'second', Type: 'Episode', CanDownload: true },
    { Id: 'announced', Type: 'Episode', CanDownload: false },
    { Id: 'third', Type: 'Episode', CanDownload: true },
  ];
  const server = new TestServer(episodes);
  server.answers['GET /Items'] = ({ query }) => ({ Items: query?.parentId === 'empty' ? [] : episodes });
  account = { server, userId: 'anna', isAdministrator: false, deviceId: 'pc', streamHeaders: {} };
  store.set(downloadNewsAtom, new Map());
  started.length = 0;
  refused = '';
});

const tell = (statuses: Record<string, Download['status']>) =>
  store.set(
    downloadNewsAtom,
    new Map(Object.entries(statuses).map(([itemId, status]) => [itemId, { itemId, status, progress: 0, url: '' }])),
  );
const namesOf = (...what: Parameters<typeof listDownloadActions>) => listDownloadActions(...what).map(it => it.text());

it.each([
  [undefined, ['Download']],
  ['waiting', ['Pause download', 'Cancel download']],
  ['running', ['Pause download', 'Cancel download']],
  ['paused', ['Resume download', 'Cancel download']],
  ['failed', ['Resume download', 'Cancel download']],
  ['complete', ['Delete download']],
] as const)('offers for a film whose download is "%s": %s', (status, names) => {
  if (status) tell({ film: status });
  expect(namesOf({ id: 'film', type: 'movie', canDownload: true })).toEqual(names);
});

it('takes an album for one download as soon as all its songs are fetched', () => {
  const album: BaseItemDto = { id: 'album', type: 'musicAlbum' };
  const songs = [{ id: 'a' }, { id: 'b' }];
  tell({ a: 'complete' });
  expect(namesOf(album, songs)).toEqual(['Download']);
  tell({ a: 'complete', b: 'running' });
  expect(namesOf(album, songs)).toEqual(['Pause download', 'Cancel download']);
  tell({ a: 'complete', b: 'complete' });
  expect(namesOf(album, songs)).toEqual(['Delete download']);
});

it('offers nothing for what the user may not have', () => {
  expect(namesOf({ id: 'film', type: 'movie', canDownload: false })).toEqual([]);
  store.set(currentUserAtom, { id: 'kid', name: 'Kid', isAdministrator: false, mayDownload: false });
  onTestFinished(() => store.set(currentUserAtom, undefined));
  expect(namesOf({ id: 'season', type: 'season' })).toEqual([]);
});

it('fetches what is missing of a season, and says how much that is', async () => {
  const season = { id: 'season', type: 'season' } as const;
  tell({ first: 'complete' });
  await listDownloadActions(season)[0]!.run();
  expect(started).toEqual(['second', 'third']);
  expect(showMessage).toHaveBeenLastCalledWith('Downloading 2 episodes');

  refused = 'third';
  await listDownloadActions(season)[0]!.run();
  const trouble = 'Failed to download 1 episode. Check your downloads for details.';
  expect(showMessage).toHaveBeenLastCalledWith(trouble, { kind: 'error' });

  await listDownloadActions({ id: 'empty', type: 'season' })[0]!.run();
  expect(showMessage).toHaveBeenLastCalledWith('No downloadable episodes');
});

it('goes on with the download of a user who has left, and claims that only where it is so', async () => {
  const download: Download = { itemId: 'first', status: 'waiting', trouble: 'signedOut', progress: 0.4, url: '' };
  store.set(downloadNewsAtom, new Map([['first', download]]));
  const [resume] = listDownloadActions({ id: 'first', type: 'episode' });
  await resume!.run();
  expect(started).toEqual(['first']);
  expect(showMessage).toHaveBeenLastCalledWith('Download resumed', { kind: 'success' });
  refused = 'first';
  await resume!.run();
  expect(showMessage).toHaveBeenLastCalledWith('Could not start the download', { kind: 'error' });
});
