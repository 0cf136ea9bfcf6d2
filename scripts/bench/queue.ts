import type { Page } from 'playwright-core';
import type { Figure } from './Figure';
import { openAlbum } from './openAlbum';
import { openApp } from './openApp';
import { openSoundCard } from './openSoundCard';
import { traceWork } from './traceWork';

const ALBUM = { name: 'Every tone', songs: 5000, songSeconds: 60, format: 'flac' } as const;
/** Other programs can only slow a try, so the fastest one counts. */
const TRIES = 4;
const LONGEST_WORK_MS = 50;
/** The player comes in, and what waits for that comes after it. */
const REST_MS = 2500;
const ROWS_DOWN = 5;

/** What users do with a queue, in this order, by keys: a mouse that jumps has its whole way in a single frame. */
const ACTS: [name: string, act: (page: Page) => Promise<unknown>][] = [
  ['opening the player', page => page.getByRole('button', { name: 'Maximize' }).last().press('Enter')],
  ['shuffling', page => player(page).getByRole('button', { name: 'Shuffle', exact: true }).first().press('Enter')],
  ['ordering', page => player(page).getByRole('button', { name: 'Shuffle', exact: true }).first().press('Enter')],
  [
    'opening the queue',
    page => player(page).getByRole('button', { name: 'Swipe up here to view queue' }).press('Enter'),
  ],
  ['moving a song', moveSong],
  ['closing the player', page => player(page).getByRole('button', { name: 'Minimize' }).press('Enter')],
];

/** The large music player over a queue that is longer than any that people make. */
export const queue: Figure = {
  name: 'queue',
  limit: LONGEST_WORK_MS,
  async measure() {
    const server = await openAlbum(ALBUM);
    const sound = openSoundCard();
    const options = { watcher: new URL('watchPlayer.js', import.meta.url), env: sound.env };
    const { page, end } = await openApp(server.address, options);
    try {
      await page.getByRole('link', { name: ALBUM.name }).first().press('Enter');
      await page.getByRole('heading', { name: ALBUM.name }).waitFor();
      await page.getByRole('button', { name: 'Play', exact: true }).locator('visible=true').first().click();
      await page.getByRole('button', { name: 'Maximize' }).last().waitFor();
      await page.waitForTimeout(REST_MS);
      const works = new Map<string, number[]>();
      for (let i = 0; i < TRIES; i++)
        for (const [name, act] of ACTS) {
          const pieces = await traceWork(page, async () => {
            await act(page);
            await page.waitForTimeout(REST_MS);
          });
          if (pieces.length === 0) throw new Error('The browser has told nothing of its work');
          works.set(name, [...(works.get(name) ?? []), Math.max(...pieces)]);
        }
      const best = [...works].map(([name, all]) => ({ name, ms: Math.min(...all) }));
      const { name, ms } = best.sort((a, b) => b.ms - a.ms)[0]!;
      return { value: ms, details: `milliseconds of work that held up a frame; ${name} took longest` };
    } finally {
      await Promise.all([end(), sound.end(), server.stop()]);
    }
  },
};

const player = (page: Page) => page.getByRole('region', { name: 'Now playing' }).locator('visible=true');

async function moveSong(page: Page): Promise<void> {
  const readPlace = () => page.locator('li:focus-within').getAttribute('aria-posinset');
  const before = Number(await readPlace());
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  for (let i = 0; i < ROWS_DOWN; i++) await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  const after = Number(await readPlace());
  if (after !== before + ROWS_DOWN) throw new Error(`The song moved from ${before} to ${after}`);
}
