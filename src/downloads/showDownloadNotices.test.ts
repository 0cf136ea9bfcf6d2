import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { downloadNewsAtom, store } from '../core/host';
import { showNotice } from '../core/notices';
import type { Download } from '../platform/Downloads';
import { isFilmPlayingAtom } from '../playback/isFilmPlayingAtom';
import { showDownloadNotices } from './showDownloadNotices';

vi.mock('../core/notices', () => ({
  showNotice: vi.fn(async () => true),
  closeNotice: async () => {},
  offerNotices: async () => {},
}));
vi.mock('../playback/isFilmPlayingAtom', async () => ({ isFilmPlayingAtom: (await import('jotai')).atom(false) }));
vi.mock('../playback/queue/readDownloadables', () => ({
  readDownloadables: async ([id]: string[]) => new Map([[id, { item: { name: id } }]]),
}));

beforeEach(() => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
});

it('has one notice for all that comes and one for what is done, and is silent while a film plays', async () => {
  tell({ itemId: 'Old film', status: 'complete' });
  showDownloadNotices();
  tell({ itemId: 'Salt', status: 'running' });
  tell({ itemId: 'Comet', status: 'waiting' });
  expect(await listShown()).toEqual(['new: File: Salt - 0% - speed -- MB/s and --:-- remaining']);
  for (const tenth of [1, 2, 3, 4, 5])
    tell({ itemId: 'Salt', status: 'running', progress: tenth / 10, sizeBytes: 200e6, bytesPerSecond: 1e6 });
  expect(await listShown()).toEqual(['renewed: File: Salt - 50% - speed 1 MB/s and 1:40 remaining']);

  tell({ itemId: 'Salt', status: 'complete' });
  tell({ itemId: 'Comet', status: 'running' });
  expect(await listShown()).toEqual([expect.stringContaining('renewed: File: Comet'), 'new: Download complete']);
  tell({ itemId: 'Comet', status: 'paused' });
  expect(await listShown()).toEqual(['renewed: Download paused']);

  const film = isFilmPlayingAtom as unknown as Parameters<typeof store.set>[0];
  store.set(film, true);
  tell({ itemId: 'Comet', status: 'running' });
  tell({ itemId: 'Comet', status: 'failed', trouble: 'full' });
  expect(await listShown()).toEqual([]);
  store.set(film, false);
  expect(await listShown()).toEqual(['new: Download failed']);
});

function tell(news: Partial<Download> & { itemId: string }): void {
  const download: Download = { status: 'waiting', progress: 0, url: '', ...news };
  store.set(downloadNewsAtom, known => new Map(known).set(download.itemId, download));
}

async function listShown(): Promise<string[]> {
  vi.mocked(showNotice).mockClear();
  await vi.advanceTimersByTimeAsync(5000);
  return vi.mocked(showNotice).mock.calls.map(([{ text, isRenewal }]) => `${isRenewal ? 'renewed' : 'new'}: ${text}`);
}
