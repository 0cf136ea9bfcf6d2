import { expect, it, vi } from 'vitest';
import { host, store } from '../../core/host';
import { accountAtom } from '../../session/accountAtom';
import { findPlace } from '../places/findPlace';
import { readDownloadables } from './readDownloadables';

vi.mock('../../core/host', async load => ({ ...(await load<object>()), host: { readDownloadDetails: vi.fn() } }));
vi.mock('../../session/accountAtom', async () => ({ accountAtom: (await import('jotai')).atom({}) }));

it('begins a film where its user has left it, and from the beginning for anybody else', async () => {
  const item = { Id: 'salt', UserData: { PlaybackPositionTicks: 300_000_000 } };
  const shown = { id: 'salt', title: 'Salt', url: '', isVideo: true, isAudio: false, subtitles: [] };
  const more = { reportProgress: true, mediaSourceIndex: 0, downloadedByUserId: 'anna' };
  const details = JSON.stringify({ ...shown, ...more, item });
  vi.mocked(host.readDownloadDetails).mockResolvedValue([{ itemId: 'salt', details }]);
  const findFor = async (userId: string) => {
    store.set(accountAtom as unknown as Parameters<typeof store.set>[0], { userId });
    return findPlace((await readDownloadables(['salt'])).get('salt')!.item);
  };
  expect([await findFor('anna'), await findFor('mia')]).toEqual([30, 0]);
});
