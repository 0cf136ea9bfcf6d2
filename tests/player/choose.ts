import type { Page } from 'playwright-core';

/** Presses a button of the film's controls, and then an entry in each menu or panel that opens. */
export async function choose(page: Page, button: string, ...entries: string[]): Promise<void> {
  const film = page.getByRole('dialog').first();
  await film.press('Shift'); // brings the controls back
  await film.getByRole('button', { name: button, exact: true }).press('Enter');
  for (const entry of entries)
    await page.locator('[role^="menuitem"], [role="radio"]').filter({ hasText: entry, visible: true }).press('Enter');
}
