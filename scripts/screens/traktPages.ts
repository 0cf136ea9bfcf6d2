import type { Page } from 'playwright-core';
import { startBackend } from '../../sample/backend/startBackend';
import type { PageToShow } from './pages';
import { openSettings } from './settingsPages';

/** What an app with a backend shows. */
export const traktPages: PageToShow[] = [{ name: 'trakt-code', location: '/', env: findBackend, prepare: openCode }];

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
