import type { Page } from 'playwright-core';
import { focusControl } from './focusControl';

/** Presses a button of the film's controls, and then an entry in each menu or panel that opens. */
export async function choose(page: Page, button: string, ...entries: string[]): Promise<void> {
  const film = page.getByRole('dialog').first();
  await focusControl(film, film.getByRole('button', { name: button, exact: true }));
  await page.keyboard.press('Enter');
  const shown = page.locator('dialog[open] :is([role^="menuitem"], [role="radio"])'); // and not in a panel that leaves
  for (const entry of entries) await shown.filter({ hasText: entry, visible: true }).press('Enter');
}
