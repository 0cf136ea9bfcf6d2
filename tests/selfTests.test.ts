import type { Locator, Page } from 'playwright-core';
import sharp from 'sharp';
import { expect, it, onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import { findPlayers } from './player/findPlayers';
import { runApp } from './runApp';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';
import { showSelfTests } from './showSelfTests';

it('shows with clips of its own what this machine plays, and outlives one that ends the player', async () => {
  const { address } = await startTestServer({ library: EMPTY_LIBRARY });
  const app = runApp();
  onTestFinished(app.end);
  const page = await openSignedIn(address, undefined, app.address());
  await page.getByTitle('Account Menu').press('Enter');
  await page.getByRole('menuitem', { name: 'Settings' }).press('Enter');
  await showSelfTests(page);

  await page.getByRole('button', { name: 'Run video tests' }).press('Enter');
  const test = page.getByRole('dialog', { name: 'Test' });
  await test.getByText('Test 1 of 11').waitFor();
  await page.keyboard.press('Enter');
  await test.getByRole('button', { name: 'Yes' }).waitFor();
  await expect.poll(() => findPlayers(app.process.pid!)).toHaveLength(2); // the app's own gets ready meanwhile
  for (const id of findPlayers(app.process.pid!)) process.kill(id, 'SIGKILL');
  await test.getByRole('button', { name: 'Yes' }).waitFor({ state: 'hidden' });
  await test.getByRole('button', { name: 'No' }).click();
  for (let number = 2; number <= 11; number++) {
    await test.getByText(`Test ${number} of 11`).waitFor();
    await page.keyboard.press('Enter');
    await test.getByRole('button', { name: 'Yes' }).waitFor();
    await expect.poll(() => hasPicture(test.locator('video'))).toBe(true);
    await page.keyboard.press('Enter');
  }
  expect(await listResults(page)).toEqual(['No', ...Array(10).fill('Yes')]);
  await page.keyboard.press('Enter');

  await page.getByRole('button', { name: 'Run audio tests' }).press('Enter');
  for (let number = 1; number <= 12; number++) {
    await test.getByText(`Test ${number} of 12`).waitFor();
    await page.keyboard.press('Enter');
    await test.getByRole('button', { name: 'Yes' }).waitFor();
    await page.keyboard.press('Enter');
  }
  expect(await listResults(page)).toEqual(Array(12).fill('Yes'));
  await page.keyboard.press('Enter');
  await expect.poll(() => findPlayers(app.process.pid!)).toEqual([]);
});

/** The clips are green, and nothing else is. */
async function hasPicture(video: Locator): Promise<boolean> {
  const [red, green] = (await sharp(await video.screenshot()).stats()).channels;
  return green!.mean > red!.mean + 10;
}

async function listResults(page: Page): Promise<string[]> {
  const results = page.getByRole('dialog', { name: 'Tests completed' });
  await results.waitFor();
  const rows = await results.getByRole('listitem').allTextContents();
  return rows.map(row => /Yes|No/.exec(row)![0]);
}
