import type { Page } from 'playwright-core';
import { openItem } from './itemPages';
import type { PageToShow } from './PageToShow';

/** An album of two discs, its artist, a sampler, and somebody of a film. */
export const albumPages: PageToShow[] = [
  { name: 'album', location: '/', prepare: openAlbum },
  { name: 'artist', location: '/', prepare: openArtist },
  { name: 'sampler', location: '/', prepare: page => openItem(page, 'Music', 'Minor Repairs') },
  { name: 'person', location: '/', prepare: openPerson },
];

async function openAlbum(page: Page): Promise<void> {
  await openItem(page, 'Music', 'Postcards from the Ring Road');
}

async function openArtist(page: Page): Promise<void> {
  await openAlbum(page);
  await page.getByRole('link', { name: 'By Marrow Lane' }).press('Enter');
  await page.getByRole('region', { name: 'Discography' }).getByRole('listitem').first().waitFor();
}

async function openPerson(page: Page): Promise<void> {
  await openItem(page, 'Movies');
  await page.getByRole('region', { name: 'Cast' }).getByRole('link').first().press('Enter');
  await page.getByRole('button', { name: /^Movies \(/ }).waitFor();
}
