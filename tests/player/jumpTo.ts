import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { focusControl } from './focusControl';

/** Moves the time line's handle, also on a machine so busy that the controls hide before it has been moved. */
export async function jumpTo(player: Locator, seconds: number): Promise<void> {
  const slider = player.getByRole('slider', { name: 'Position' });
  const fill = async () => {
    await focusControl(player, slider);
    return slider.fill(String(seconds), { timeout: 2000 }).then(
      () => true,
      () => false,
    );
  };
  await expect.poll(fill, { timeout: 60_000 }).toBe(true);
  await slider.press('Shift'); // it jumps when a key is let go
}
