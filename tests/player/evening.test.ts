import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';
import { startApp } from '../startApp';
import { makeSeries } from './makeSeries';

it('makes a whole evening with arrow keys, "Enter" and "Back" alone', async () => {
  const library = await makeSeries(makeTestFolder(), ['Low water', 'The pilot', 'Fog']);
  const server = await startTestServer({ library });
  const page = await openPage({ viewport: { width: 1920, height: 1080 } });
  await page.goto(await startApp('--tv'));
  await addServer(page, server.address);
  await page.getByRole('button', { name: 'Login with username/password' }).press('Enter');
  await signIn(page);

  // An episode
  await expectFocus('Play');
  await go('ArrowRight', 'More info');
  await page.keyboard.press('Enter');
  await page.getByRole('heading', { name: 'Episodes' }).waitFor();
  await go('ArrowDown', '1. Low water');
  await page.keyboard.press('Enter');
  await page.getByRole('heading', { name: 'Low water' }).waitFor();
  await expectFocus('Play');
  await page.keyboard.press('Enter');
  await page.getByRole('dialog', { name: 'Low water' }).waitFor();

  // In German, with large subtitles
  await expectFocus('Skip intro');
  await page.keyboard.press('ArrowDown');
  await go('ArrowRight', 'Audio');
  await page.keyboard.press('Enter');
  await go('ArrowDown', 'German');
  await page.keyboard.press('Enter');
  await go('ArrowLeft', 'Subtitles');
  await page.keyboard.press('Enter');
  await go('ArrowDown', 'Words');
  await page.keyboard.press('Enter');
  const words = page.getByText('The tide is out.');
  await words.waitFor();
  const { height } = (await words.boundingBox())!;
  await page.keyboard.press('Enter');
  await go('ArrowDown', 'Decrease Font Size');
  await go('ArrowRight', 'Increase Font Size');
  for (let percent = 75; percent < 100; percent++) await page.keyboard.press('Enter');
  await page.getByText('100%').waitFor();
  await page.keyboard.press('Escape');
  await expect.poll(async () => (await words.boundingBox())!.height / height).toBeCloseTo(4 / 3, 1);

  // Without the intro, and the next one begins by itself
  await expectFocus('Skip intro');
  await page.keyboard.press('Enter');
  const player = page.getByRole('dialog', { name: 'The pilot' });
  await player.getByText(/00:0[5-9] \//).waitFor({ state: 'attached' });
  expect((await words.boundingBox())!.height / height).toBeCloseTo(4 / 3, 1);

  await page.keyboard.press('ArrowDown');
  await go('ArrowRight', 'Audio');
  await page.keyboard.press('Enter');
  await expectFocus('German'); // what is chosen has the focus
  await page.keyboard.press('Escape');
  await expectFocus('Audio');

  // To bed, and back to the same place
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  await page.getByRole('heading', { name: 'Episodes' }).waitFor();
  await page.keyboard.press('Escape');
  await expectFocus('More info');
  const begun = page.getByRole('region', { name: 'Continue watching' });
  await begun.getByText('S1 E2 - The pilot').waitFor();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await begun.getByRole('link').and(page.locator(':focus')).waitFor();
  await page.keyboard.press('Enter');
  await expectFocus('Resume');
  await page.keyboard.press('Enter');
  await player.waitFor();
  await expectFocus('Skip intro');
  await page.keyboard.press('ArrowDown');
  const [time] = await player.getByText(/^\d\d:\d\d \/ 01:40/).allInnerTexts();
  expect(time! >= '00:05').toBe(true);

  async function expectFocus(name: string) {
    await expect.poll(() => readFocused(page), { timeout: 40_000 }).toContain(name);
  }
  /** Presses the key until this has the focus. */
  async function go(key: string, name: string) {
    for (let presses = 0; presses < 12; presses++) {
      if ((await readFocused(page)).includes(name)) return;
      await page.keyboard.press(key);
      await page.waitForTimeout(200);
    }
    await expectFocus(name);
  }
});

const readFocused = (page: Page) =>
  page.evaluate<string>('document.activeElement.ariaLabel ?? document.activeElement.textContent');
