/*
 * Measures the silence that a film's sound suffers when its picture moves to another window and
 * back. The film plays on while moveThereAndBack runs for each round, and the sound card notes
 * when it hears a tone. Afterwards the distances between tones show how much later than due the
 * next one came. The app, the sound card and the server are ended even if a step fails.
 */
import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { VIDEO_CODECS } from '../../sample/library/video/videoCodecs';
import type { Figure } from './Figure';
import { openApp } from './openApp';
import { openCinema } from './openCinema';
import { openSoundCard } from './openSoundCard';

const LAMP = { everySeconds: 20, seconds: 10 }; // it makes the film long enough
const FILM = { name: 'Two windows', size: '640x360', framesPerSecond: 25, codec: VIDEO_CODECS.h264, lamp: LAMP };
const ROUNDS = 4;
const BEEPS_EVERY_MS = 1000;
const LISTENS_FOR_MS = 2500;

/** A film that goes to a window of its own, and comes back when asked or when that window is closed. */
export const filmWindow: Figure = {
  name: 'window',
  limit: 0.5,
  async measure() {
    const server = await openCinema([FILM]);
    const sound = openSoundCard();
    const { page, end } = await openApp(server.address, {
      watcher: new URL('watchPlayer.js', import.meta.url),
      viewport: { width: 960, height: 540 },
      env: sound.env,
    });
    try {
      await page.getByRole('link', { name: FILM.name }).first().press('Enter');
      await page.getByRole('heading', { name: FILM.name }).waitFor();
      await page.getByRole('button', { name: 'Play', exact: true }).locator('visible=true').first().click();
      // The clock has to show a second or more, so the film really runs before the first move.
      await page.getByText(/00:0[1-9] \//).waitFor({ state: 'attached' });
      const startedAt = Date.now();
      for (let round = 0; round < ROUNDS; round++) await moveThereAndBack(page, round % 2 === 0);
      const beeps = sound.tones.filter(atMs => atMs >= startedAt);
      // Tones at 1000, 2000 and 3400 ms give rests of 0 and 0.4 seconds. With fewer than two tones
      // there is no rest, and the value becomes infinite instead of a perfect 0.
      const rests = beeps.slice(1).map((atMs, index) => (atMs - beeps[index]! - BEEPS_EVERY_MS) / 1000);
      const longest = rests.toSorted((a, b) => b - a).slice(0, ROUNDS);
      return {
        value: longest[0] ?? Number.POSITIVE_INFINITY,
        details: `seconds of silence in ${ROUNDS} moves there and back; ${longest.map(rest => rest.toFixed(2)).join(', ')}`,
      };
    } finally {
      await Promise.all([end(), sound.end(), server.end()]);
    }
  },
};

async function moveThereAndBack(page: Page, isAsked: boolean): Promise<void> {
  // A dispatched event needs no visible button, so controls that are hidden during the film don't
  // matter.
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().dispatchEvent('click');
  // The wait for the new page begins before the press, or its event could be missed.
  const [film] = await Promise.all([page.context().waitForEvent('page'), press('Window of its own')]);
  const sign = page.getByText('Playing in another window');
  await sign.waitFor();
  await setTimeout(LISTENS_FOR_MS);
  // Even rounds come back by the button, odd ones by closing the window.
  await (isAsked ? press('Play in this window') : film.close());
  await sign.waitFor({ state: 'hidden' });
  await setTimeout(LISTENS_FOR_MS);
}
