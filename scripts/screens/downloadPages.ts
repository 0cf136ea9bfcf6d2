import type { Page } from 'playwright-core';
import { buildLibrary, findCacheFolder } from '../../sample/library';
import { startSample } from '../../sample/server/startSample';
import { openCard } from './itemPages';
import { goToLibrary } from './libraryPages';
import type { PageToShow } from './PageToShow';
import { openHome } from './serverPages';

/** Some downloads that are here, and some on their way; then the episodes of a series, and a page for newcomers. */
export const downloadPages: PageToShow[] = [
  { name: 'downloads', location: '/', prepare: downloadTitles },
  { name: 'downloads-series', location: '/', prepare: openSeries },
  { name: 'downloads-empty', location: '/', prepare: openEmpty },
];

async function downloadTitles(page: Page): Promise<void> {
  const server = await startSample({});
  server.open(await buildLibrary(findCacheFolder()));
  await openHome(page, server.address);
  await download(page, 'Movies', 'Kestrel Road');
  await download(page, 'Shows', 'Understory');
  await download(page, 'Music', 'Postcards from the Ring Road');
  await openDownloads(page);
  await page.getByRole('heading', { name: 'On their way' }).waitFor({ state: 'hidden' });
  await goBack(page);
  server.misbehave({ downloadBytesPerSecond: 200_000 });
  await download(page, 'Movies', 'Fathom Line');
  await download(page, 'Shows', 'Copper Street');
  await openDownloads(page);
  await page.getByText('kB/s').waitFor();
}

async function download(page: Page, library: string, name: string): Promise<void> {
  await goToLibrary(page, library);
  await openCard(page, library, name);
  await page.getByRole('article').getByRole('button', { name: 'Download', exact: true }).first().press('Enter');
  await page
    .getByText(/^Downloading /)
    .first()
    .waitFor();
  await goBack(page); // a phone's menu is on the first page
  await goBack(page);
}

async function goBack(page: Page): Promise<void> {
  const heading = page.getByRole('heading', { level: 1 });
  const left = await heading.first().textContent();
  await page.keyboard.press('Escape');
  await heading.filter({ hasText: left ?? '' }).waitFor({ state: 'hidden' });
}

async function openDownloads(page: Page): Promise<void> {
  const link = page.getByRole('link', { name: 'Downloads', exact: true });
  const menu = page.getByRole('button', { name: 'Open menu' });
  await link.or(menu).first().waitFor();
  if (await menu.isVisible()) await menu.click(); // of a phone
  await link.first().press('Enter');
  await page.getByRole('heading', { name: 'Downloads', level: 1 }).waitFor();
}

async function openSeries(page: Page): Promise<void> {
  await downloadTitles(page);
  await page.getByRole('link', { name: 'Understory' }).first().press('Enter');
  await page.getByRole('heading', { name: 'Season 1' }).waitFor();
}

async function openEmpty(page: Page): Promise<void> {
  await openHome(page);
  await openDownloads(page);
  await page.getByText('not downloaded anything yet').waitFor();
}
