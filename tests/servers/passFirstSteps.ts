import type { Page } from 'playwright-core';

/** A newcomer hears what the app can do, before the home page. */
export async function passFirstSteps(page: Page): Promise<void> {
  await page.getByRole('heading', { name: "What's New in Quorvin" }).waitFor();
  await page.getByRole('button', { name: 'Continue' }).click();
}
