import type { Page } from 'playwright-core';

/** Signs a user of the sample server in, from the page for the name and password. */
export async function signIn(page: Page, { name = 'anna', password = 'sample' } = {}): Promise<void> {
  await page.getByRole('textbox', { name: 'Username' }).fill(name);
  await page.getByRole('textbox', { name: 'Password' }).fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
}
