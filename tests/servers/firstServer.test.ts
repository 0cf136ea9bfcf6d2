import type { BrowserContextOptions, Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { SampleClient } from '../../sample/server/SampleClient';
import { openPage } from '../openPage';
import { runApp } from '../runApp';
import { startTestServer } from './startTestServer';
import { waitForHome } from './waitForHome';

it('is found, added and signed in at with the arrow keys of a remote control alone', async () => {
  const { server, page } = await findServer({ viewport: { width: 1920, height: 1080 } }, '--tv');
  await walkTo(page, 'ArrowDown', 'Den');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');

  const code = await page
    .getByRole('status')
    .filter({ hasText: /^\d{6}$/ })
    .textContent();
  const phone = new SampleClient(server.address);
  await phone.signIn();
  await phone.ask(`POST /QuickConnect/Authorize?code=${code}`);
  await waitForHome(page);
  expect(server.received.filter(({ path }) => path === '/QuickConnect/Initiate')).toHaveLength(1);
});

it('is found, added and signed in at without a mouse', async () => {
  const { page } = await findServer();
  await walkTo(page, 'ArrowDown', 'Den');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');

  await page.getByRole('heading', { name: 'Login' }).waitFor();
  await walkTo(page, 'ArrowDown', 'username');
  await page.keyboard.type('anna');
  await walkTo(page, 'ArrowDown', 'password');
  await page.keyboard.type('sample');
  await page.keyboard.press('Enter');
  await waitForHome(page);
});

/** On a network where no other servers are. */
async function findServer(options?: BrowserContextOptions, ...args: string[]) {
  const server = await startTestServer({ name: 'Den', discoveryPort: 0 });
  const app = runApp({ args, env: { QUORVIN_DISCOVERY_PORT: String(server.discoveryPort) } });
  onTestFinished(app.end);
  const page = await openPage(options);
  await page.goto(await app.address());
  await page.getByTitle(server.address).waitFor();
  return { server, page };
}

const MOST_STEPS = 10;

/** Presses the key until the control with this text or name has the focus. */
async function walkTo(page: Page, key: string, wanted: string): Promise<void> {
  const readFocused = () => page.evaluate<string>('document.activeElement.name || document.activeElement.innerText');
  for (let steps = 0; steps < MOST_STEPS && !(await readFocused()).includes(wanted); steps++) {
    await page.keyboard.press(key);
  }
  expect(await readFocused()).toContain(wanted);
}
