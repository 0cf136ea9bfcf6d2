import type { Page } from 'playwright-core';
import { vi } from 'vitest';

/** Presses the play button of a card. It comes with the pointer, and goes when the rows of the page move meanwhile. */
export async function playCard(page: Page, row: string, name: string, word = 'Play'): Promise<void> {
  const cards = page.getByRole('region', { name: row });
  const card = cards.getByRole('link', { name }).first();
  await card.waitFor();
  const press = async () => {
    await page.mouse.move(0, 0);
    await card.hover({ timeout: 5000 });
    const play = cards.getByRole('button', { name: word, exact: true });
    await play.evaluate(button => {
      for (const animation of button.getAnimations() as { finish(): void }[]) animation.finish(); // now it can be seen
    });
    await play.click({ timeout: 3000 });
  };
  await vi.waitFor(press, { timeout: 60_000 });
}
