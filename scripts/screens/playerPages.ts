import type { Page } from 'playwright-core';
import { buildLibrary, findCacheFolder } from '../../sample/library';
import { startSample } from '../../sample/server/startSample';
import { openItem } from './itemPages';
import type { PageToShow } from './PageToShow';
import { openHome } from './serverPages';

const LONG_TITLES = 'Four Rooms';

/** What plays stands still, as pictures are taken of it. */
export const playerPages: PageToShow[] = [
  { name: 'player', location: '/', prepare: pauseFilm },
  { name: 'player-settings', location: '/', prepare: page => pressInFilm(page, 'Settings') },
  { name: 'player-queue', location: '/', prepare: page => pressInFilm(page, 'Queue') },
  { name: 'player-subtitles', location: '/', prepare: openSubtitles },
  { name: 'player-information', location: '/', prepare: page => pressInFilm(page, 'Playback Info') },
  { name: 'player-failed', location: '/', prepare: failToPlay },
  { name: 'mini-player', location: '/', prepare: page => pauseSong(page, LONG_TITLES) },
  { name: 'music-player', location: '/', prepare: page => showSong(page, LONG_TITLES) },
  { name: 'lyrics', location: '/', prepare: openLyrics },
  { name: 'lyrics-page', location: '/', prepare: openLyricsPage },
];

export async function pauseFilm(page: Page): Promise<void> {
  await openItem(page, 'Movies');
  await play(page);
  await pause(page);
}

async function pressInFilm(page: Page, button: string): Promise<void> {
  await pauseFilm(page);
  await page.getByRole('button', { name: button, exact: true }).click();
}

/** Of a film that has some. On a phone its button asks first where to begin, as its menu does everywhere. */
async function openSubtitles(page: Page): Promise<void> {
  await openItem(page, 'Movies', 'The Last Tram to Velm');
  await page.getByRole('article').getByRole('button', { name: 'More', exact: true }).first().press('Enter');
  await page.getByRole('menuitem', { name: 'Resume' }).press('Enter');
  await pause(page);
  await page.getByRole('button', { name: 'Subtitles', exact: true }).click();
}

async function failToPlay(page: Page): Promise<void> {
  const server = await startSample({});
  const library = await buildLibrary(findCacheFolder());
  server.open(library);
  await openHome(page, server.address);
  server.misbehave({ status: 500, at: '/PlaybackInfo' });
  const films = library.items.filter(({ Type }) => Type === 'Movie').slice(0, 2);
  server.tell('Play', { ItemIds: films.map(({ Id }) => Id), PlayCommand: 'PlayNow' });
  await page.getByRole('dialog').getByRole('button', { name: 'Retry' }).waitFor();
}

export async function pauseSong(page: Page, album = 'Postcards from the Ring Road'): Promise<void> {
  await openItem(page, 'Music', album);
  await play(page);
  const player = page.getByRole('region', { name: 'Now playing' });
  await player.getByText(/^00:(?!00)/).waitFor({ state: 'attached' });
  await player.getByRole('button', { name: 'Pause' }).dispatchEvent('click');
  await player.getByRole('button', { name: 'Play', exact: true }).waitFor();
}

async function showSong(page: Page, album?: string): Promise<void> {
  await pauseSong(page, album);
  await openMusicPlayer(page);
}

export async function openMusicPlayer(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Maximize' }).first().dispatchEvent('click');
  await page.locator('[data-music]').waitFor();
}

async function openLyrics(page: Page): Promise<void> {
  await showSong(page);
  await page.getByRole('button', { name: 'Lyrics' }).first().dispatchEvent('click');
  await page.getByRole('button', { name: 'Junction one, junction one' }).first().click(); // jumps there
}

async function openLyricsPage(page: Page): Promise<void> {
  await openLyrics(page);
  await page.locator('[data-music]').getByRole('button', { name: 'Maximize' }).dispatchEvent('click');
  await page.locator('[data-music]').waitFor({ state: 'detached' });
}

const play = (page: Page) =>
  page
    .getByRole('article')
    .getByRole('button', { name: /^(Play|Resume)/ })
    .first()
    .dispatchEvent('click'); // neither the pointer nor the focus is where it wasn't before

async function pause(page: Page): Promise<void> {
  const player = page.getByRole('dialog');
  await player.getByText(/^00:(?!00)/).waitFor({ state: 'attached' });
  const hasPaused = () =>
    player
      .getByRole('button', { name: 'Play', exact: true })
      .waitFor({ timeout: 2000 })
      .then(
        () => true,
        () => false,
      );
  do await page.keyboard.press(' ');
  while (!(await hasPaused())); // before the first picture there is nothing to pause
}
