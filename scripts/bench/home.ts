import { buildLibrary, findCacheFolder } from '../../sample/library';
import { startSample } from '../../sample/server/startSample';
import { launchBrowser } from '../../tests/launchBrowser';
import { runApp } from '../../tests/runApp';
import { addServer } from '../../tests/servers/addServer';
import { signIn } from '../../tests/servers/signIn';
import type { Figure } from './Figure';

/** Other programs can only slow a try, so the fastest one counts. */
const TRIES = 5;
const SLOWEST_ROW = { at: '/Shows/NextUp', delayMs: 2000 };

/** Notes when each card came into the page. */
const WATCH_CARDS = `
  window.cardsAtMs = [];
  new MutationObserver(changes => {
    const added = changes.flatMap(({ addedNodes }) => [...addedNodes]);
    const isCard = node => node instanceof Element && (node.matches('[data-key]') || node.querySelector('[data-key]'));
    if (added.some(isCard)) requestAnimationFrame(() => cardsAtMs.push(Date.now()));
  }).observe(document, { childList: true, subtree: true });
`;

/** Milliseconds from the last answer of the server to the complete home page. One row is slow and must hold up none. */
export const home: Figure = {
  name: 'home',
  limit: 300,
  async measure() {
    const sample = await startSample({ library: await buildLibrary(findCacheFolder()) });
    const app = runApp();
    const browser = await launchBrowser();
    try {
      const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
      await page.addInitScript(WATCH_CARDS);
      const address = await app.address();
      await page.goto(address);
      await addServer(page, sample.address);
      await signIn(page);
      const slowest = page.getByRole('region', { name: 'Next up' }).getByRole('link').first();
      await slowest.waitFor();

      const waits: number[] = [];
      const leads: number[] = [];
      for (let i = 0; i < TRIES; i++) {
        sample.misbehave(SLOWEST_ROW);
        const before = sample.received.length;
        await page.reload();
        await slowest.waitFor();
        const asked = sample.received.slice(before).filter(({ path }) => !path.includes('/Images/'));
        const answeredAtMs = Math.max(...asked.map(request => request.answeredAtMs ?? 0));
        const cardsAtMs = await page.evaluate<number[]>('cardsAtMs');
        waits.push(cardsAtMs.at(-1)! - answeredAtMs);
        leads.push(answeredAtMs - cardsAtMs[0]!);
      }
      if (Math.max(...leads) <= 0) throw new Error('No row was there before the slowest one');
      return {
        value: Math.min(...waits),
        details: `milliseconds; the first row came ${Math.round(Math.max(...leads))} before the slowest answer`,
      };
    } finally {
      await browser.close();
      await Promise.all([app.end(), sample.stop()]);
    }
  },
};
