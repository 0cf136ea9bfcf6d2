import type { Page } from 'playwright-core';
import type { PageToShow } from './PageToShow';
import { openMusicPlayer, pauseFilm, pauseSong } from './playerPages';
import { openHome } from './serverPages';
import { TELEVISION } from './startReceivers';

/** What the app looks like while a television plays, and how it gets there. */
export const castPages: PageToShow[] = [
  { name: 'cast', location: '/', hasReceivers: true, prepare: openSheet },
  { name: 'cast-film', location: '/', hasReceivers: true, prepare: castFilm },
  { name: 'cast-beside', location: '/', hasReceivers: true, prepare: leaveFilm },
  { name: 'cast-song', location: '/', hasReceivers: true, prepare: castSong },
  { name: 'cast-stop', location: '/', hasReceivers: true, prepare: askToStop },
];

async function openSheet(page: Page): Promise<void> {
  await openHome(page);
  await findReceivers(page);
}

async function castFilm(page: Page): Promise<void> {
  await pauseFilm(page);
  await cast(page);
  await waitForWords(page);
  await page.locator('[data-main]:not([aria-busy="true"])').first().waitFor();
}

async function leaveFilm(page: Page): Promise<void> {
  await castFilm(page);
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  await waitForWords(page);
}

async function castSong(page: Page): Promise<void> {
  await pauseSong(page);
  await cast(page);
  await openMusicPlayer(page);
  await waitForWords(page);
}

async function askToStop(page: Page): Promise<void> {
  await castFilm(page);
  await page.getByRole('button', { name: 'Stop casting' }).last().click();
}

async function cast(page: Page): Promise<void> {
  await findReceivers(page);
  await page.getByRole('button', { name: TELEVISION }).click();
}

const waitForWords = (page: Page) => page.getByText(`Playing on ${TELEVISION}`).first().waitFor();

async function findReceivers(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Cast', exact: true }).last().dispatchEvent('click');
  await page.getByRole('button', { name: TELEVISION }).waitFor();
}
