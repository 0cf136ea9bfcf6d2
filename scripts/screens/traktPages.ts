import type { Page } from 'playwright-core';
import { startBackend } from '../../sample/backend/startBackend';
import type { PageToShow } from './PageToShow';
import { openRequest } from './requestPages';
import { openHome } from './serverPages';
import { openSettings } from './settingsPages';

/** What an app with a backend shows, and what one without it says. */
export const traktPages: PageToShow[] = [
  { name: 'trakt-code', location: '/', env: findBackend, prepare: openCode },
  { name: 'calendar-link', location: '/', env: findBackend, prepare: openUnlinkedCalendar },
  { name: 'calendar', location: '/', env: findBackend, prepare: openCalendar },
  { name: 'discover', location: '/', env: findBackend, prepare: openMovies },
  { name: 'discover-list', location: '/', env: findBackend, prepare: openTrending },
  { name: 'discover-request', location: '/', env: findBackend, prepare: requestMissing },
  { name: 'discover-no-backend', location: '/', prepare: openMovies },
  { name: 'notification-link', location: '/', env: findBackend, prepare: openNotificationLink },
];

let running: ReturnType<typeof startBackend> | undefined;

/** One for all devices. */
async function findBackend(): Promise<NodeJS.ProcessEnv> {
  running ??= startBackend();
  return { QUORVIN_BACKEND: (await running).address };
}

async function openCode(page: Page): Promise<void> {
  await openSettings(page);
  await page.getByRole('button', { name: 'Trakt' }).press('Enter');
  await page.getByRole('img', { name: 'qr code' }).waitFor();
}

async function openUnlinkedCalendar(page: Page): Promise<void> {
  await openHome(page);
  const menu = page.getByRole('button', { name: 'Open menu' });
  if (await menu.isVisible()) await menu.click();
  await page.locator('a[href="//#/calendar"]:visible').first().press('Enter');
  await page.getByRole('button', { name: 'Link trakt account' }).waitFor();
}

async function openCalendar(page: Page): Promise<void> {
  await openUnlinkedCalendar(page);
  await page.getByRole('button', { name: 'Link trakt account' }).press('Enter');
  await page.getByRole('img', { name: 'qr code' }).waitFor();
  for (const code of (await running!).backend.codes.values()) code.decision = 'allowed';
  await page.getByRole('button', { name: 'Okay' }).press('Enter');
  await page.getByRole('heading', { level: 1, name: /\d{4}/ }).waitFor();
  await page.waitForLoadState('networkidle');
}

async function openMovies(page: Page): Promise<void> {
  await openHome(page);
  await goToMovies(page);
}

async function goToMovies(page: Page): Promise<void> {
  const menu = page.getByRole('button', { name: 'Open menu' });
  if (await menu.isVisible()) await menu.click();
  await follow(page, '/discover/movie');
}

/** A title that the library lacks. */
async function requestMissing(page: Page): Promise<void> {
  await openRequest(page, 'Movies');
  const home = page.getByRole('heading', { name: 'Next up' });
  while (!(await home.isVisible())) {
    await page.keyboard.press('Escape');
    await page.waitForTimeout(500);
  }
  await goToMovies(page);
  await page.getByLabel('The Sugared Orangery').first().press('Enter');
  await page.getByRole('dialog').getByRole('button', { name: 'Next' }).waitFor();
  await page.waitForLoadState('networkidle');
}

async function openTrending(page: Page): Promise<void> {
  await openMovies(page);
  await follow(page, '/discover/movie/trending');
}

async function follow(page: Page, location: string): Promise<void> {
  await page.locator(`a[href="//#${location}"]:visible`).first().press('Enter');
  await page.getByRole('heading', { level: 1, name: 'Movies' }).waitFor();
  await page.waitForLoadState('networkidle');
}

async function openNotificationLink(page: Page): Promise<void> {
  await openSettings(page);
  const row = page.getByRole('button', { name: 'Notify this device' });
  if (await row.count()) await row.press('Enter'); // a television has none
}
