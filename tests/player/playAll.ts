import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { startSample } from '../../sample/server/startSample';

type Server = Awaited<ReturnType<typeof startSample>>;

/** Plays these items one after the other, as when somebody has chosen them in another app. */
export async function playAll(page: Page, server: Server, ItemIds: string[], startSeconds = 0): Promise<void> {
  const ask = () => {
    // Heard once the app has its connection.
    server.tell('Play', { ItemIds, PlayCommand: 'PlayNow', StartPositionTicks: startSeconds * 10_000_000 });
    return page.locator('[data-area=player]').count();
  };
  await expect.poll(ask, { interval: 300, timeout: 30_000 }).toBe(1);
}
