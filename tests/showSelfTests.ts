import type { Page } from 'playwright-core';

/** Ten presses of an icon in the settings bring the rows that start them. */
export async function showSelfTests(page: Page): Promise<void> {
  const row = page.getByRole('button', { name: 'System info' });
  await row.scrollIntoViewIfNeeded();
  const words = (await row.boundingBox())!;
  for (let times = 0; times < 10; times++) await page.mouse.click(words.x - 20, words.y + words.height / 2);
}
