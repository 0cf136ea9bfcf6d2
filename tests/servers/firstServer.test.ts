import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { SampleClient } from '../../sample/server/SampleClient';
import { openPage } from '../openPage';
import { startApp } from '../startApp';
import { startTestServer } from './startTestServer';
import { waitForHome } from './waitForHome';

it('is found, added and signed in at with the arrow keys of a remote control alone', async () => {
  const server = await startTestServer({ name: 'Den', discovery: true });
  const page = await openPage({ viewport: { width: 1920, height: 1080 } });
  await page.goto(await startApp('--tv'));
  await page.getByTitle(server.address).waitFor();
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
});

it('is found, added and signed in at without a mouse', async () => {
  const server = await startTestServer({ name: 'Den', discovery: true });
  const page = await openPage();
  await page.goto(await startApp());
  await page.getByTitle(server.address).waitFor();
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

const MOST_STEPS = 10;

/** Presses the key until the control with this text or name has the focus. */
async function walkTo(page: Page, key: string, wanted: string): Promise<void> {
  const readFocused = () => page.evaluate<string>('document.activeElement.name || document.activeElement.innerText');
  for (let steps = 0; steps < MOST_STEPS && !(await readFocused()).includes(wanted); steps++) {
    await page.keyboard.press(key);
  }
  expect(await readFocused()).toContain(wanted);
}
