import { Provider } from 'jotai';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { downloadNewsAtom, host, store } from '../../core/host';
import { MAKER } from '../../core/MAKER';
import type { Download } from '../../platform/Downloads';
import { Overlays } from '../../ui/controls/Overlays';
import { startFocus } from '../../ui/focus';
import { PageStackContext } from '../../ui/PageStack';
import '../../ui/theme/base.css';
import '../../ui/theme/tokens.css';
import { DownloadsPage } from './DownloadsPage';

vi.mock('../../core/host', async importOriginal => ({
  ...(await importOriginal<object>()),
  host: {
    listDownloads: vi.fn(async () => []),
    readDownloadDetails: vi.fn(),
    readDownloadSpace: async () => ({ usedBytes: 41_000_000_000, freeBytes: 90_000_000_000 }),
    resumeDownload: vi.fn(),
    deleteDownload: vi.fn(),
  },
}));

startFocus();
beforeEach(() => store.set(downloadNewsAtom, new Map()));

it('says that there is nothing only when that is known, lets the maker know, and tries again', async () => {
  MAKER.feedbackAddress = 'https://maker.example/feedback';
  onTestFinished(() => void delete MAKER.feedbackAddress);
  vi.mocked(host.listDownloads).mockRejectedValueOnce(new Error('The disk is not connected'));
  await open([]);
  await expect.element(page.getByText('Something went wrong loading your downloads')).toBeVisible();
  await page.getByRole('button', { name: 'Tell us what happened' }).click();
  await page.getByRole('dialog', { name: 'Send feedback' }).getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect.element(page.getByText('not downloaded anything yet')).toBeVisible();
});

it('keeps what is here in reach of a long queue, and leaves out only what nobody can read', async () => {
  const queue = Array.from({ length: 9 }, (_, index) => `Waiting ${index}`);
  await open([
    { itemId: 'Salt', status: 'failed', trouble: 'full', progress: 0.4 },
    ...queue.map(itemId => ({ itemId, status: 'waiting' as const })),
    { itemId: 'unreadable', status: 'complete' },
    { itemId: 'Moth', status: 'complete', sizeBytes: 2 ** 31 },
  ]);
  await expect.element(page.getByText('38.2 GB on this device, 83.8 GB free')).toBeVisible();
  await expect.element(page.getByText('The disk is full')).toBeVisible();
  await expect.element(page.getByRole('button', { name: 'Moth' })).toBeVisible();
  await expect.element(page.getByText('2 GB', { exact: true })).toBeVisible();
  const rows = page.getByRole('region', { name: 'On their way' }).getByRole('listitem');
  expect(rows.all()).toHaveLength(3);
  await page.getByRole('button', { name: 'See all (10)' }).click();
  await expect.poll(() => rows.all().length).toBe(10);
});

it('cancels a download and goes on with a failed one', async () => {
  await open([
    { itemId: 'Salt', status: 'failed', trouble: 'unexpected' },
    { itemId: 'Moth', status: 'running', progress: 0.5, bytesPerSecond: 2_000_000, sizeBytes: 1_000_000_000 },
  ]);
  await expect.element(page.getByText('2 MB/s - 5 minutes left')).toBeVisible();
  const [failed, running] = page.getByRole('listitem').all();
  await failed!.getByRole('button', { name: 'Resume download' }).click();
  expect(host.resumeDownload).toHaveBeenCalledExactlyOnceWith('Salt');
  await running!.getByRole('button', { name: 'Cancel download' }).click();
  expect(host.deleteDownload).toHaveBeenCalledExactlyOnceWith('Moth');
});

it('deletes what is here by the button on its picture', async () => {
  await open([{ itemId: 'Moth', status: 'complete' }]);
  await page.getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: 'Delete download' }).click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect.poll(() => vi.mocked(host.deleteDownload).mock.lastCall).toEqual(['Moth']);
});

it('has the name of a film again as soon as its lost record is repaired', async () => {
  const film = {
    itemId: 'Comet',
    status: 'complete',
    progress: 1,
    url: 'file:///films/Raw%20file',
    isUnknown: true,
  } as const;
  await open([film]);
  await expect.element(page.getByRole('button', { name: 'Raw file' })).toBeVisible();
  store.set(downloadNewsAtom, new Map([['Comet', { ...film, isUnknown: false }]]));
  await expect.element(page.getByRole('button', { name: 'Comet' })).toBeVisible();
});

async function open(downloads: Partial<Download>[]): Promise<void> {
  vi.mocked(host.readDownloadDetails).mockImplementation(async itemIds =>
    itemIds
      .filter(itemId => !store.get(downloadNewsAtom).get(itemId)?.isUnknown)
      .map(itemId => ({ itemId, details: itemId === 'unreadable' ? '{}' : describe(itemId) })),
  );
  const listed = downloads.map(each => ({ progress: 0, url: '', ...each }) as Download);
  vi.mocked(host.listDownloads).mockResolvedValue(listed);
  await render(
    <Provider store={store}>
      <PageStackContext value={{} as never}>
        <main data-area="page" data-scroller="" style={{ containerType: 'inline-size', height: 900, overflow: 'auto' }}>
          <DownloadsPage />
        </main>
        <Overlays />
      </PageStackContext>
    </Provider>,
  );
}

/** As it is kept beside the file. */
function describe(id: string): string {
  const item = { Id: id, Name: id, Type: 'Movie', MediaType: 'Video' };
  const shown = { id, title: id, url: 'x', isVideo: true, isAudio: false, reportProgress: true, subtitles: [] };
  return JSON.stringify({ ...shown, item, mediaSourceIndex: 0 });
}
