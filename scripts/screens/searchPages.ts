import type { Page } from 'playwright-core';
import type { PageToShow } from './PageToShow';
import { openHome } from './serverPages';

export const searchPages: PageToShow[] = [
  { name: 'search', location: '/', prepare: page => search(page, 'the') },
  { name: 'search-people', location: '/', prepare: findPeople },
  { name: 'search-nothing', location: '/', prepare: findNothing },
];

async function search(page: Page, text: string): Promise<void> {
  await openHome(page);
  const field = page.getByRole('textbox', { name: 'Search Everywhere...' });
  const link = page.getByRole('link', { name: 'Search', exact: true }); // on a television
  await field.or(link).first().waitFor();
  if (await link.isVisible()) {
    await link.press('Enter');
    await field.press('Enter');
  }
  await field.fill(text);
  await field.press('Enter');
  await page.locator('[aria-busy=true]').first().waitFor({ state: 'detached' });
}

async function findPeople(page: Page): Promise<void> {
  await search(page, 'a');
  await page.getByRole('button', { name: 'People' }).click();
  await page.getByRole('list', { name: 'Search' }).getByRole('listitem').first().waitFor();
}

async function findNothing(page: Page): Promise<void> {
  await search(page, 'Nobody has filmed this');
  await page.getByText('No Results').waitFor();
}
