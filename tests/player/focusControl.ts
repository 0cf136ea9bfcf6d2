import type { Locator } from 'playwright-core';
import { expect } from 'vitest';

/** Brings the player's controls back, and gives one the focus. On a busy machine they may have hidden before that. */
export async function focusControl(player: Locator, control: Locator): Promise<void> {
  const focus = async () => {
    await player.press('Shift');
    await control.focus();
    await control.evaluate(() => new Promise(resolve => setTimeout(resolve, 200))); // the first of them may take it
    return control.evaluate(element => element.matches(':focus'));
  };
  await expect.poll(focus, { timeout: 60_000 }).toBe(true);
}
