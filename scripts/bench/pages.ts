import type { Page } from 'playwright-core';
import { readLocation } from '../../src/pages/readLocation';
import type { Figure } from './Figure';
import { openSampleApp } from './openSampleApp';

/** Other programs can only slow a try, so the fastest one counts. */
const TRIES = 8;
const VISIBLE_PAGE = 'main[data-area="page"]:visible';

/**
 * Milliseconds from the moment a key acts until the next page is painted, for the slowest way between two pages. Every
 * kind of page is tried that links lead to, so a new one takes part by itself.
 */
export const pages: Figure = {
  name: 'pages',
  limit: 100,
  async measure() {
    const { page, end } = await openSampleApp(new URL('watchPages.js', import.meta.url));
    try {
      const ways = new Map<string, number>();
      await page.waitForLoadState('networkidle');
      await followLinks(page, 'home', new Set(['home']), ways);
      const [slowest, value] = [...ways].sort(([, a], [, b]) => b - a)[0]!;
      return { value, details: `milliseconds; ${slowest}, the slowest of ${ways.size} ways between pages` };
    } finally {
      await end();
    }
  },
};

/** Opens each kind of page that hasn't been seen, comes back, and goes on from there. */
async function followLinks(page: Page, from: string, seen: Set<string>, ways: Map<string, number>): Promise<void> {
  // The drawer's links replace the open pages, so that Back leads from them to the home page only.
  const place = from === 'home' ? page.locator('body') : page.locator(VISIBLE_PAGE);
  const links = await place
    .locator('a[href^="//#/"]:visible')
    .evaluateAll(all => all.map(a => a.getAttribute('href')!));
  for (const link of links) {
    const { name } = readLocation(link.slice(3));
    if (seen.has(name)) continue;
    seen.add(name);
    const open = async () => {
      await place.locator(`a[href="${link}"]:visible`).first().focus();
      return timeKey(page, 'Enter');
    };
    const there: number[] = [];
    const back: number[] = [];
    for (let i = 0; i < TRIES; i++) {
      there.push(await open());
      back.push(await timeKey(page, 'Escape'));
    }
    ways.set(`${from} to ${name}`, Math.min(...there));
    ways.set(`${name} back to ${from}`, Math.min(...back));
    await open();
    await followLinks(page, name, seen, ways);
    await timeKey(page, 'Escape');
  }
}

/** Keys act on release. */
async function timeKey(page: Page, key: string): Promise<number> {
  await page.evaluate('void (window.painted = timeNextPage())');
  await page.keyboard.press(key);
  return page.evaluate('window.painted');
}
