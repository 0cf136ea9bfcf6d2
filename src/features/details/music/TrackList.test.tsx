import { Provider } from 'jotai';
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { store } from '../../../core/host';
import { LoadedValue } from '../../../core/LoadedValue';
import { STOPPED } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { createItemEntry } from '../../../playback/queue/QueueEntry';
import { PageStackContext } from '../../../ui/PageStack';
import '../../../ui/theme/base.css';
import '../../../ui/theme/tokens.css';
import { TrackList } from './TrackList';

const ALBUM: BaseItemDto = { id: 'album', name: 'Night Ferry' };
const ARTIST = { id: 'artist', name: 'Ada Quill Trio' };

it('plays the album from the track that is pressed, wherever its row is hit, and leads to artists', async () => {
  const navigateToRoute = vi.fn();
  const playItems = vi.spyOn(playback, 'playItems').mockResolvedValue(true);
  await renderTracks(navigateToRoute, [
    { id: '1', name: 'Harbour Blue', parentIndexNumber: 1, indexNumber: 1 },
    { id: '2', name: 'Gulls at Four', parentIndexNumber: 2, indexNumber: 1, artistItems: [ARTIST] },
  ]);
  const row = page.getByRole('region', { name: 'Disc 2' }).getByRole('listitem');
  await row.click({ position: { x: 5, y: 5 } });
  expect(playItems).toHaveBeenCalledExactlyOnceWith({ items: [ALBUM], startIndex: 1, shuffle: false });
  await page.getByRole('link', { name: 'Ada Quill Trio' }).click();
  expect(navigateToRoute).toHaveBeenCalledExactlyOnceWith('/artist/artist');
  expect(playItems).toHaveBeenCalledOnce();

  store.set(playback.stateAtom, { ...STOPPED, queue: [createItemEntry({ id: '2' })], currentItemIndex: 0 });
  await expect.element(row).toHaveAttribute('aria-current', 'true');
  const signWhilePlaying = row.element().textContent;
  store.set(playback.stateAtom, state => ({ ...state, status: 'Paused' }));
  await expect.poll(() => row.element().textContent).not.toBe(signWhilePlaying);
});

it('shows tracks without disc, number, length or name', async () => {
  await renderTracks(vi.fn(), [{ id: 'song', name: 'Harbour Blue', runTimeTicks: 39_050_000_000 }, {}]);
  const songs = page.getByRole('region', { name: 'Songs' });
  expect(songs.getByRole('listitem').all()).toHaveLength(2);
  await expect.element(songs.getByText('1:05:05')).toBeVisible();
});

async function renderTracks(navigateToRoute: () => void, tracks: BaseItemDto[]) {
  await render(
    <Provider store={store}>
      <PageStackContext value={{ navigateToRoute } as never}>
        <TrackList album={ALBUM} tracks={new LoadedValue(async () => tracks)} />
      </PageStackContext>
    </Provider>,
  );
  await page.getByText('Harbour Blue').element();
}
