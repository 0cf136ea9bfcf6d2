import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { focusControl } from './focusControl';

/** Presses a button of the film's controls, and then an entry in each menu or panel that opens. */
export async function choose(page: Page, button: string, ...entries: string[]): Promise<void> {
  const film = page.getByRole('dialog').first();
  const shown = page.locator('dialog[open] :is([role^="menuitem"], [role="radio"])'); // and not in a panel that leaves
  const open = async () => {
    await focusControl(film, film.getByRole('button', { name: button, exact: true }));
    await page.keyboard.press('Enter');
    const first = shown.filter({ hasText: entries[0], visible: true }).first();
    return first.waitFor({ timeout: 10_000 }).then(
      () => true,
      () => false, // the controls had hidden before the press
    );
  };
  await expect.poll(open, { timeout: 100_000 }).toBe(true);
  for (const entry of entries) await shown.filter({ hasText: entry, visible: true }).press('Enter');
}
