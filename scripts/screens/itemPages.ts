import type { Page } from 'playwright-core';
import { openLibrary } from './libraryPages';
import type { PageToShow } from './PageToShow';

/** The pages of single items. */
export const itemPages: PageToShow[] = [
  { name: 'film', location: '/', prepare: page => openItem(page, 'Movies') },
  { name: 'episode', location: '/', prepare: openEpisode },
  { name: 'collection', location: '/', prepare: page => openItem(page, 'Collections') },
  { name: 'book', location: '/', prepare: page => openItem(page, 'Books') },
  { name: 'series', location: '/', prepare: page => openItem(page, 'Shows', 'The Northlight Station') },
  { name: 'season', location: '/', prepare: openSeason },
  { name: 'genre', location: '/', prepare: openGenre },
  { name: 'film-menu', location: '/', prepare: openMenu },
  { name: 'film-information', location: '/', prepare: page => choose(page, 'Media info') },
  { name: 'film-playlist', location: '/', prepare: page => choose(page, 'Add to playlist') },
  { name: 'film-deletion', location: '/', prepare: page => choose(page, 'Delete from library') },
];

async function openMenu(page: Page): Promise<void> {
  await openItem(page, 'Movies');
  await page.getByRole('article').getByRole('button', { name: 'More', exact: true }).first().press('Enter');
  await page.getByRole('menu').first().waitFor();
}

async function choose(page: Page, entry: string): Promise<void> {
  await openMenu(page);
  await page.getByRole('menuitem', { name: entry }).press('Enter');
  await page.getByRole('dialog').waitFor();
  await page.waitForLoadState('networkidle');
}

/** Opens an item of a library by its card, the first one where no name is given. */
export async function openItem(page: Page, library: string, name?: string): Promise<void> {
  await openLibrary(page, library);
  await openCard(page, library, name);
}

/** From the library's page. */
export async function openCard(page: Page, library: string, name?: string): Promise<void> {
  const cards = page.getByRole('list', { name: library }).getByRole('listitem');
  const card = name ? cards.filter({ hasText: name }) : cards;
  await card.first().getByRole('link').first().press('Enter');
  await page.getByRole('article').waitFor();
  await page.waitForLoadState('networkidle');
}

async function openGenre(page: Page): Promise<void> {
  await openItem(page, 'Movies');
  await page.getByRole('link', { name: 'Drama', exact: true }).press('Enter');
  await page.getByRole('heading', { name: 'Drama', level: 1 }).waitFor();
  await page.waitForLoadState('networkidle');
}

async function openSeason(page: Page): Promise<void> {
  await openItem(page, 'Shows', 'The Northlight Station');
  await page.getByRole('link', { name: /^Season 2\b/ }).press('Enter');
  await page.getByRole('heading', { name: 'Season 2' }).waitFor();
  await page.waitForLoadState('networkidle');
}

async function openEpisode(page: Page): Promise<void> {
  await openSeason(page);
  await page.getByRole('link', { name: /^2\. / }).first().press('Enter');
  await page.getByText('Season 2, Episode 2').waitFor();
  await page.waitForLoadState('networkidle');
}
