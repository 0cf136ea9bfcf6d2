import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { focusControl } from './focusControl';

/** So long an entry may take to come on a busy machine. */
const PATIENCE = { timeout: 10_000 };

/** Presses a button of the film's controls, and then an entry in each menu or panel that opens. */
export async function choose(page: Page, button: string, ...entries: string[]): Promise<void> {
  const film = page.getByRole('dialog').first();
  const shown = page.locator('dialog[open] :is([role^="menuitem"], [role="radio"])'); // and not in a panel that leaves
  const chooseAll = async () => {
    await focusControl(film, film.getByRole('button', { name: button, exact: true }));
    await page.keyboard.press('Enter');
    for (const entry of entries) await shown.filter({ hasText: entry, visible: true }).press('Enter', PATIENCE);
    return true;
  };
  // The controls had hidden before the press, or the menu has changed with what became known of the film.
  const tryAll = () => chooseAll().catch(() => false);
  await expect.poll(tryAll, { timeout: 100_000 }).toBe(true);
}
