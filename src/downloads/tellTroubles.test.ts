import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { downloadNewsAtom, store } from '../core/host';
import type { Download } from '../platform/Downloads';
import { showMessage } from '../ui/controls/showMessage';
import { tellTroubles } from './tellTroubles';

vi.mock('../ui/controls/showMessage', () => ({ showMessage: vi.fn() }));
vi.mock('../playback/queue/readDownloadables', () => ({
  readDownloadables: async ([id]: string[]) => new Map([[id, { item: { name: id } }]]),
}));

beforeEach(() => void vi.mocked(showMessage).mockClear());

it('names a full disk once for a whole queue, and nothing that passes by itself', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  tell({ itemId: 'Old failure', status: 'failed', trouble: 'missing' });
  tellTroubles();

  tell({ itemId: 'Salt', status: 'running' });
  tell({ itemId: 'Salt', status: 'waiting', trouble: 'unreachable' });
  expect(await listTold()).toEqual([]);

  tell({ itemId: 'Salt', status: 'failed', trouble: 'full' });
  tell({ itemId: 'Comet', status: 'failed', trouble: 'full' });
  expect(await listTold()).toEqual([expect.stringContaining('Salt - The disk is full')]);

  await vi.advanceTimersByTimeAsync(20_000);
  tell({ itemId: 'Salt', status: 'waiting' });
  tell({ itemId: 'Salt', status: 'failed', trouble: 'full', lackingBytes: 3 * 2 ** 30 });
  expect((await listTold())[1]).toContain('Salt - The disk lacks 3 GB');
});

function tell(news: Partial<Download> & { itemId: string }): void {
  const download: Download = { status: 'waiting', progress: 0, url: '', ...news };
  store.set(downloadNewsAtom, known => new Map(known).set(download.itemId, download));
}

async function listTold(): Promise<string[]> {
  await Promise.resolve().then(() => new Promise<void>(done => queueMicrotask(done)));
  return vi.mocked(showMessage).mock.calls.map(([text]) => text);
}
