/*
 * Reloads the home page against a slow server and compares when cards appear with when the server
 * answered. The sample server runs in this process, so a diagnostics channel of Node tells when
 * each answer is finished, while a script in the page notes the cards. Both use the clock of the
 * same machine. The rounds are measured once, and both figures read them.
 */
import diagnostics from 'node:diagnostics_channel';
import type { IncomingMessage } from 'node:http';
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { buildLibrary, findCacheFolder } from '../../sample/library';
import { SampleClient } from '../../sample/server/SampleClient';
import { startSample } from '../../sample/server/startSample';
import { launchBrowser } from '../../tests/launchBrowser';
import { runApp } from '../../tests/runApp';
import { addServer } from '../../tests/servers/addServer';
import { signIn } from '../../tests/servers/signIn';
import type { Figure } from './Figure';
import { median } from './median';

const ROUNDS = 7;
const DELAY_MS = 1000;

interface Round {
  /** From the server's last answer to the last card on the screen. */
  completeMs: number;
  /** From the server's first answer to the first card. Below zero it was there before. */
  firstMs: number;
}

let measured: Promise<Round[]> | undefined;

/** The home page of the sample library, opened anew, while the server takes a second for each answer. */
export const home: Figure[] = [
  {
    name: 'home complete',
    limit: 300,
    async measure() {
      const times = (await measure()).map(({ completeMs }) => completeMs);
      return {
        value: median(times),
        details: `milliseconds after the server's last answer; the slowest of ${ROUNDS} took ${Math.max(...times).toFixed(0)}`,
      };
    },
  },
  {
    name: 'home first',
    limit: 0,
    async measure() {
      const times = (await measure()).map(({ firstMs }) => firstMs);
      // The worst round counts here, not the middle one, so a single first card that comes after
      // the first answer goes over the limit.
      return { value: Math.max(...times), details: 'milliseconds from the first answer to the first row' };
    },
  },
];

const measure = () => (measured ??= openOften());

async function openOften(): Promise<Round[]> {
  const library = await buildLibrary(findCacheFolder());
  const sample = await startSample({ library });
  const client = new SampleClient(sample.address);
  await client.signIn();
  const watched = library.items.find(({ Type }) => Type === 'Movie')!;
  // The row that waitForCards looks for is named after a watched film, so one has to be marked
  // before the page opens.
  await client.ask(`POST /UserPlayedItems/${watched.Id}`);
  const app = runApp();
  const browser = await launchBrowser();
  let answeredAt: number[] = [];
  const note = (message: unknown) => {
    const { url = '' } = (message as { request: IncomingMessage }).request;
    // Pictures are left out, so that the last answer is one with data.
    if (!url.includes('/Images/')) answeredAt.push(Date.now());
  };
  diagnostics.subscribe('http.server.response.finish', note);
  try {
    const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
    // An init script runs before the page's own scripts, and again after each reload, so every
    // round has fresh notes.
    await page.addInitScript({ path: fileURLToPath(new URL('watchHome.js', import.meta.url)) });
    await page.goto(await app.address());
    await addServer(page, sample.address);
    await signIn(page);
    await waitForCards(page, `Because you watched ${watched.Name}`);

    // Only now, so that adding the server and signing in are not slowed down.
    sample.misbehave({ delayMs: DELAY_MS });
    const rounds: Round[] = [];
    while (rounds.length < ROUNDS) {
      answeredAt = [];
      await page.reload();
      await waitForCards(page, `Because you watched ${watched.Name}`);
      // Ends after 1500 ms without an answer. A request sent right after the last answer would
      // have got its own within about 1000 ms, so none should be pending. Before the first answer
      // the difference is about 0, and the loop goes on.
      while (Date.now() - (answeredAt.at(-1) ?? Date.now()) < 1.5 * DELAY_MS) await page.waitForTimeout(100);
      const { firstAt, lastAt } = await page.evaluate<{ firstAt: number; lastAt: number }>('home');
      // With a first card at 5200 and a first answer at 5250, firstMs is -50.
      rounds.push({ completeMs: lastAt - answeredAt.at(-1)!, firstMs: firstAt - answeredAt[0]! });
    }
    return rounds;
  } finally {
    diagnostics.unsubscribe('http.server.response.finish', note);
    await browser.close();
    await Promise.all([app.end(), sample.stop()]);
  }
}

/** Until they are drawn. */
async function waitForCards(page: Page, row: string): Promise<void> {
  await page.getByRole('region', { name: row }).getByRole('link').first().waitFor();
  // A frame callback runs before its frame is painted. The second one therefore comes after the
  // first frame has had its turn.
  await page.evaluate('new Promise(done => requestAnimationFrame(() => requestAnimationFrame(done)))');
}
