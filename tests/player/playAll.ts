import type { Page } from 'playwright-core';
import { vi } from 'vitest';
import type { Library } from '../../sample/catalogue/Library';
import type { startSample } from '../../sample/server/startSample';

type Server = Awaited<ReturnType<typeof startSample>>;

/** Plays the whole library, as when somebody has chosen it in another app. */
export async function playAll(page: Page, server: Server, { items }: Library, startSeconds = 0): Promise<void> {
  const ItemIds = items.map(({ Id }) => Id);
  const player = page.locator('[data-area=player], [data-area=miniPlayer]').first();
  const ask = async () => {
    server.tell('Play', { ItemIds, PlayCommand: 'PlayNow', StartPositionTicks: startSeconds * 10_000_000 });
    await player.waitFor({ state: 'attached', timeout: 1000 }); // heard only once the app has its connection
  };
  await vi.waitFor(ask, { timeout: 30_000 });
}
