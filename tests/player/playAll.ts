import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Library } from '../../sample/catalogue/Library';
import type { startSample } from '../../sample/server/startSample';

type Server = Awaited<ReturnType<typeof startSample>>;

/** Plays the whole library, as when somebody has chosen it in another app. */
export async function playAll(page: Page, server: Server, { items }: Library, startSeconds = 0): Promise<void> {
  const ItemIds = items.map(({ Id }) => Id);
  const ask = () => {
    // Heard once the app has its connection.
    server.tell('Play', { ItemIds, PlayCommand: 'PlayNow', StartPositionTicks: startSeconds * 10_000_000 });
    return page.locator('[data-area=player], [data-area=miniPlayer]').count();
  };
  await expect.poll(ask, { interval: 300, timeout: 30_000 }).toBe(1);
}
