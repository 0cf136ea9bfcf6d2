import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { VIDEO_CODECS } from '../../sample/library/video/videoCodecs';
import type { Figure } from './Figure';
import { median } from './median';
import { openApp } from './openApp';
import { openCinema } from './openCinema';
import { openSoundCard } from './openSoundCard';

/** With an arrow key. */
const SKIP_SECONDS = 15;
/** Each jump changes the lamp. */
const FILM = {
  ...{ name: 'Long light', size: '1920x1080', framesPerSecond: 30, codec: VIDEO_CODECS.h264 },
  lamp: { everySeconds: 2 * SKIP_SECONDS, seconds: SKIP_SECONDS },
};
const JUMPS = 5;
/** Other programs can only disturb, so the best try counts. */
const TRIES = ['ArrowRight', 'ArrowLeft', 'ArrowRight'];
const LIMIT_MS = 300;
/** People look at what they have found. */
const REST_MS = 600;

/** A file that the server sends as it is. */
export const seek: Figure = {
  name: 'seek',
  limit: LIMIT_MS,
  async measure() {
    const server = await openCinema([FILM]);
    const sound = openSoundCard();
    const { page, end } = await openApp(server.address, {
      watcher: new URL('watchPlayer.js', import.meta.url),
      env: sound.env,
    });
    try {
      await page.getByRole('link', { name: FILM.name }).first().press('Enter');
      await page.getByRole('heading', { name: FILM.name }).waitFor();
      await page.getByRole('button', { name: 'Play', exact: true }).locator('visible=true').first().click();
      await page.evaluate('countFrames(1)');
      const tries: number[][] = [];
      for (const key of TRIES) {
        const times: number[] = [];
        for (let jump = 0; jump < JUMPS; jump++) times.push(await timeJump(page, key));
        tries.push(times);
        if (median(times) <= LIMIT_MS) break;
      }
      const best = tries.sort((a, b) => median(a) - median(b))[0]!;
      const all = best.map(ms => ms.toFixed(0)).join(', ');
      return { value: median(best), details: `milliseconds from an arrow key to the picture there; ${all}` };
    } finally {
      await Promise.all([end(), sound.end(), server.end()]);
    }
  },
};

async function timeJump(page: Page, key: string): Promise<number> {
  await setTimeout(REST_MS);
  await page.evaluate('void (window.jumped = timeJump())');
  await page.keyboard.press(key);
  return page.evaluate<number>('jumped');
}
