import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { runApp } from '../../tests/runApp';
import type { PageToShow } from './PageToShow';
import { startReceivers } from './startReceivers';
import { type Device, wanted } from './wanted';

const MOST_TRIES = 20;

/** Shows a page in an app of its own, so that many can be made ready side by side, and takes it in each theme. */
export async function takePictures(
  { name, location, serve, isNewcomer, hasReceivers, env, prepare }: PageToShow,
  { name: deviceName, args, screen }: Device,
  browser: Browser,
  folder: string,
): Promise<void> {
  const receivers = hasReceivers ? await startReceivers() : undefined;
  const app = serve ? undefined : runApp({ args, isNewcomer, env: { ...receivers?.env, ...(await env?.()) } });
  const context = await browser.newContext({ ...screen, colorScheme: 'light' }); // what the theme "system" follows
  try {
    const page = await context.newPage();
    const address = new URL(app ? `${await app.address()}#${location}` : await serve!());
    if (serve) address.searchParams.set('device', deviceName);
    await page.goto(address.href);
    await prepare?.(page);
    if (wanted.language) await speak(page, wanted.language);
    if (wanted.textPercent !== 100) await enlargeText(page, wanted.textPercent);
    for (const theme of wanted.themes) {
      await page.locator('html').evaluate((html, theme) => html.setAttribute('data-theme', theme), theme);
      await waitUntilStill(page);
      await page.screenshot({ path: join(folder, `${name}-${deviceName}-${theme}.png`), animations: 'disabled' });
    }
  } finally {
    await context.close();
    await app?.end();
    await receivers?.stop();
  }
}

/** Pictures and fonts may still come in: the page is ready when it looks the same twice. */
async function waitUntilStill(page: Page): Promise<void> {
  let last: Buffer | undefined;
  for (let tries = 0; tries < MOST_TRIES; tries++) {
    const next = await page.screenshot({ type: 'jpeg', animations: 'disabled' }); // much faster than PNG
    if (last?.equals(next)) return;
    last = next;
  }
}

/** As if the user had chosen it in another window: whoever makes the page ready looks for English words. */
async function speak(page: Page, locale: string): Promise<void> {
  const message = { t: 'q', m: 'tellWindows', a: ['preference', { key: 'locale', value: locale }] };
  await page.evaluate(`new Promise(resolve => {
    const socket = new WebSocket(new URL('calls' + location.search, document.baseURI));
    socket.onopen = () => socket.send(${JSON.stringify(JSON.stringify(message))});
    new MutationObserver(() => resolve(socket.close())).observe(document.documentElement, { attributeFilter: ['lang'] });
  })`);
}

/** As in the settings of the browser. */
async function enlargeText(page: Page, percent: number): Promise<void> {
  await waitUntilStill(page); // what is drawn meanwhile misses it
  const tools = await page.context().newCDPSession(page);
  const fontSizes = { standard: Math.round((16 * percent) / 100), fixed: Math.round((13 * percent) / 100) };
  await tools.send('Page.setFontSizes', { fontSizes });
  const { width, height } = page.viewportSize()!;
  await page.setViewportSize({ width, height: height - 1 }); // scripts hear of a new layout only then
  await page.evaluate('new Promise(requestAnimationFrame)');
  await page.setViewportSize({ width, height });
}
