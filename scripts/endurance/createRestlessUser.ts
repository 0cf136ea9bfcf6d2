import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import type { Library } from '../../sample/catalogue/Library';
import type { startSample } from '../../sample/server/startSample';

const PLAYABLE = ['Movie', 'Episode', 'Audio'];
const LONGEST_PAUSE_MS = 600;
const TICKS_PER_SECOND = 10_000_000;

/** Somebody who never watches anything to its end. */
export function createRestlessUser(
  page: Page,
  server: Awaited<ReturnType<typeof startSample>>,
  { items }: Pick<Library, 'items'>,
) {
  const playable = items.filter(({ Type, Path }) => PLAYABLE.includes(Type) && Path);
  const done = { played: 0, jumped: 0, switched: 0, paused: 0, closed: 0 };
  const troubles: string[] = [];
  const player = page.locator('[data-area=player]');

  const actions: Record<keyof typeof done, () => Promise<void>> = {
    async played() {
      const ItemIds = Array.from({ length: 4 }, () => pick(playable).Id);
      const StartPositionTicks = Math.floor(Math.random() * 10) * TICKS_PER_SECOND;
      server.tell('Play', { ItemIds, PlayCommand: 'PlayNow', StartPositionTicks });
      await player.waitFor();
    },
    async jumped() {
      await page.mouse.move(Math.random() * 1000, 300); // shows the controls
      const line = player.getByRole('slider', { name: 'Position' });
      const { width = 0, height = 0 } = (await line.boundingBox()) ?? {};
      await line.click({ position: { x: Math.random() * width * 0.9, y: height / 2 } });
    },
    async switched() {
      await page.mouse.move(Math.random() * 1000, 300);
      await player.getByRole('button', { name: 'Next', exact: true }).click();
    },
    async paused() {
      await page.keyboard.press('Space');
      await page.keyboard.press('Space');
    },
    async closed() {
      await page.keyboard.press('Escape');
      await player.waitFor({ state: 'detached' });
    },
  };
  page.setDefaultTimeout(3000);

  return {
    done,
    /** What the app has said, and what couldn't be done, such as a press on a button that had just gone. */
    troubles,
    async act(): Promise<void> {
      const isPlaying = (await player.count()) > 0;
      const name = isPlaying
        ? pick(['jumped', 'jumped', 'jumped', 'switched', 'paused', 'played', 'closed'])
        : 'played';
      try {
        await actions[name as keyof typeof actions]();
        done[name as keyof typeof actions]++;
      } catch (error) {
        troubles.push(`${name}: ${String(error).split('\n')[0]}`);
      }
      const retry = player.getByRole('button', { name: 'Retry' });
      if (await retry.count()) troubles.push((await player.innerText()).replaceAll(/\s+/g, ' '));
      await setTimeout(Math.random() * LONGEST_PAUSE_MS);
    },
    async close(): Promise<void> {
      if (await player.count()) await actions.closed();
    },
  };
}

const pick = <Value>(values: readonly Value[]): Value => values[Math.floor(Math.random() * values.length)]!;
