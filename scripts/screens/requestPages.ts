import type { Page } from 'playwright-core';
import { startRequestService } from '../../sample/requests/startRequestService';
import { openItem } from './itemPages';
import type { PageToShow } from './PageToShow';

/** What asks for titles that the library lacks. */
export const requestPages: PageToShow[] = [
  { name: 'request-film', location: '/', prepare: page => openRequest(page, 'Movies') },
  { name: 'request-seasons', location: '/', prepare: page => openRequest(page, 'Shows', 'The Northlight Station') },
];

let service: ReturnType<typeof startRequestService> | undefined;

export async function openRequest(page: Page, library: string, name?: string): Promise<void> {
  await openItem(page, library, name);
  await page.getByRole('button', { name: 'Add to library' }).press('Enter');
  const link = page.getByRole('dialog', { name: 'Jellyseerr' });
  service ??= startRequestService();
  await link.getByRole('textbox', { name: 'Server Address' }).fill((await service).address);
  await link.getByRole('textbox', { name: 'Username' }).fill('anna');
  await link.getByRole('textbox', { name: 'Password' }).fill('sample');
  await link.getByRole('button', { name: 'Login', exact: true }).press('Enter');
  await link.waitFor({ state: 'hidden' });
  await page.getByRole('dialog').getByText('request').first().waitFor();
  await page.waitForLoadState('networkidle');
}
