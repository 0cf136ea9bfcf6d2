import type { Page } from 'playwright-core';

/** Adds a server by its address, from the page of a new user. */
export async function addServer(page: Page, address: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Jellyfin Server address' }).fill(address);
  await page.getByRole('button', { name: 'Add server' }).click();
}
