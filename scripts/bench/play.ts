import { fork } from 'node:child_process';
import { once } from 'node:events';
import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { makeId } from '../../sample/library/makeId';
import { VIDEO_CODECS } from '../../sample/library/video/videoCodecs';
import type { Figure } from './Figure';
import { openApp } from './openApp';
import { openCinema } from './openCinema';
import { openSoundCard } from './openSoundCard';

/** So long somebody at least looks at the home page before they play something. */
const LOOKS_FOR_MS = 2000;
const ROUNDS = 5;
const FILM = { name: 'Full HD', size: '1920x1080', framesPerSecond: 30, codec: VIDEO_CODECS.h264 };

interface Times {
  /** From pressing play to the first picture on the screen. */
  whole: number;
  /** What the server and libmpv need of it. */
  bare: number;
}

let measured: Promise<Times> | undefined;

/** The first film that is played after a start of the app. */
export const play: Figure[] = [
  {
    name: 'play whole',
    limit: 700,
    async measure() {
      const { whole } = await measure();
      return { value: whole, details: 'milliseconds from pressing play to the first picture on the screen' };
    },
  },
  {
    name: 'play own',
    limit: 150,
    async measure() {
      const { whole, bare } = await measure();
      return { value: whole - bare, details: `milliseconds of it; server and decoder alone need ${bare.toFixed(0)}` };
    },
  },
];

const measure = () => (measured ??= playOften());

/** Other programs can only slow a try, so the fastest ones count. */
async function playOften(): Promise<Times> {
  const server = await openCinema([FILM]);
  const sound = openSoundCard(); // the search for a missing one takes longer than the film
  try {
    const fromCard: number[] = [];
    const fromPage: number[] = [];
    const bare: number[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      fromCard.push(await timeStart(server.address, sound.env, showCard));
      fromPage.push(await timeStart(server.address, sound.env, openFilm));
      bare.push(await timeBareStart(server.address, sound.env));
    }
    return { whole: Math.max(Math.min(...fromCard), Math.min(...fromPage)), bare: Math.min(...bare) };
  } finally {
    await Promise.all([server.end(), sound.end()]);
  }
}

async function timeBareStart(server: string, env: NodeJS.ProcessEnv): Promise<number> {
  const bare = fork('scripts/run.js', ['bench/bare', server, makeId(FILM.name)], {
    stdio: 'ignore',
    env: { ...process.env, ...env },
  });
  const [ms] = await Promise.race([
    once(bare, 'message'),
    once(bare, 'exit').then(() => Promise.reject(new Error('libmpv does not play the film'))),
  ]);
  return ms;
}

async function timeStart(
  server: string,
  env: NodeJS.ProcessEnv,
  findButton: (page: Page) => Promise<void>,
): Promise<number> {
  const { page, end } = await openApp(server, { watcher: new URL('watchPlayer.js', import.meta.url), env });
  try {
    await findButton(page);
    await page.waitForLoadState('networkidle');
    await setTimeout(LOOKS_FOR_MS);
    await page.evaluate('void (window.started = timeStart())');
    await page.getByRole('button', { name: 'Play', exact: true }).locator('visible=true').first().click();
    return await page.evaluate<number>('started');
  } finally {
    await end();
  }
}

/** Its button comes with the pointer. */
const showCard = (page: Page) => page.getByRole('link', { name: FILM.name }).first().hover();

async function openFilm(page: Page): Promise<void> {
  await page.getByRole('link', { name: FILM.name }).first().press('Enter');
  await page.getByRole('heading', { name: FILM.name }).waitFor();
}
