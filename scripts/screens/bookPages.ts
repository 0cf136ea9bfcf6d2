import type { Page } from 'playwright-core';
import { openItem } from './itemPages';
import type { PageToShow } from './PageToShow';

/** Books that are read: one of words, and one whose pages are pictures. */
export const bookPages: PageToShow[] = [
  { name: 'book-open', location: '/', prepare: openBook },
  { name: 'book-papers', location: '/', prepare: page => press(page, 'Theme') },
  { name: 'book-contents', location: '/', prepare: page => press(page, 'Table Of Content') },
  { name: 'book-notes', location: '/', prepare: page => press(page, 'Notes') },
  { name: 'book-search', location: '/', prepare: search },
  { name: 'book-comic', location: '/', prepare: openComic },
];

const reader = (page: Page) => page.locator('[data-area=book]');

async function openBook(page: Page, name = 'The Weather Library'): Promise<void> {
  await openItem(page, 'Books', name);
  await page.getByRole('article').getByRole('button', { name: 'Read', exact: true }).press('Enter');
  await reader(page).getByRole('button', { name: 'Zoom in', includeHidden: true }).waitFor({ state: 'attached' });
  await page.keyboard.press('Enter'); // brings the bars
  await reader(page).getByRole('button', { name: 'Zoom in' }).waitFor();
}

async function openComic(page: Page): Promise<void> {
  await openBook(page, 'The Balloon Post');
}

async function press(page: Page, button: string): Promise<void> {
  await openBook(page);
  await reader(page).getByRole('button', { name: button }).press('Enter');
}

async function search(page: Page): Promise<void> {
  await press(page, 'Search');
  await page.getByRole('dialog').getByRole('textbox').fill('storm');
  await page.keyboard.press('Enter');
}
