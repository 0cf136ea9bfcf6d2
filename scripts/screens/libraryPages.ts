import type { Page } from 'playwright-core';
import type { PageToShow } from './PageToShow';
import { openHome } from './serverPages';

/** A library as it opens, with its search menu, without anything that was looked for, and as a newcomer is shown it. */
export const libraryPages: PageToShow[] = [
  { name: 'library', location: '/', prepare: page => openLibrary(page, 'Movies') },
  { name: 'library-menu', location: '/', prepare: openSearchMenu },
  { name: 'library-nothing', location: '/', prepare: findNothing },
  { name: 'library-tour', location: '/', isNewcomer: true, prepare: followTour },
  { name: 'library-music', location: '/', prepare: page => openLibrary(page, 'Music') },
];

export async function openLibrary(page: Page, name: string): Promise<void> {
  await openHome(page);
  await goToLibrary(page, name);
}

export async function goToLibrary(page: Page, name: string): Promise<void> {
  const link = page.getByRole('link', { name, exact: true }).and(page.locator('[href^="//#/library/"]'));
  const menu = page.getByRole('button', { name: 'Open menu' });
  await link.or(menu).first().waitFor();
  if (await menu.isVisible()) await menu.click(); // of a phone
  await link.first().press('Enter'); // a pointer would keep the drawer of a television open
  await page.getByRole('heading', { name, level: 1 }).waitFor();
  await page.getByRole('list', { name }).getByRole('listitem').first().waitFor();
}

async function openSearchMenu(page: Page): Promise<void> {
  await openLibrary(page, 'Movies');
  await page.getByRole('button', { name: 'Show search menu' }).click();
}

async function findNothing(page: Page): Promise<void> {
  await openSearchMenu(page);
  await page.getByRole('textbox', { name: 'Title' }).fill('Nobody has filmed this');
  await page.getByRole('button', { name: 'Apply' }).click();
  await page.getByText('Could not find anything').waitFor();
}

async function followTour(page: Page): Promise<void> {
  await openHome(page);
  const tour = page.getByRole('dialog');
  await tour.waitFor();
  await page.keyboard.press('Escape');
  await tour.waitFor({ state: 'hidden' });
  await goToLibrary(page, 'Movies');
  for (const stop of ['Sort items', 'Looking for something?']) {
    await page.getByRole('dialog', { name: stop }).waitFor();
    await page.keyboard.press('Enter');
  }
  await page.getByRole('dialog', { name: 'Filter by status' }).waitFor();
}
