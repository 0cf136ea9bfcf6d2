import { Provider } from 'jotai';
import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { store } from '../../../core/host';
import { LoadedValue } from '../../../core/LoadedValue';
import { STOPPED } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { createItemEntry } from '../../../playback/queue/QueueEntry';
import { startFocus } from '../../../ui/focus';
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

it('has few rows of a long album in the page, which keys and the wheel lead through from disc to disc', async () => {
  startFocus();
  await page.viewport(1280, 800);
  const createTrack = (_: unknown, index: number) => ({
    id: `${index}`,
    name: index === 0 ? 'Harbour Blue' : `Wave ${index}`,
    parentIndexNumber: index < 150 ? 1 : 2,
  });
  await renderTracks(vi.fn(), Array.from({ length: 5000 }, createTrack));
  const rows = page.getByRole('listitem');
  const wave = (number: number) => page.getByRole('button', { name: `Wave ${number}`, exact: true });
  await wave(2).click();
  for (let i = 0; i < 20; i++) await userEvent.keyboard('{ArrowDown}');
  await expect.element(wave(22)).toHaveFocus();
  await expect.element(wave(22)).toBeInViewport();
  expect(rows.all().length).toBeLessThan(40);

  const last = 149 * 64; // of the first disc
  document.querySelector('[data-scroller]')!.scrollTop = last - 400;
  await wave(149).click();
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(wave(150)).toHaveFocus();
  await expect.element(rows.filter({ has: wave(150) })).toHaveAttribute('aria-posinset', '1');
  expect(rows.all().length).toBeLessThan(60);
});

async function renderTracks(navigateToRoute: () => void, tracks: BaseItemDto[]) {
  await render(
    <Provider store={store}>
      <PageStackContext value={{ navigateToRoute } as never}>
        <main data-area="page" data-scroller="" style={{ height: '100vh', overflow: 'auto' }}>
          <TrackList album={ALBUM} tracks={new LoadedValue(async () => tracks)} />
        </main>
      </PageStackContext>
    </Provider>,
  );
  await page.getByText('Harbour Blue').element();
}
