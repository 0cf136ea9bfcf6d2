import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { addServer } from '../servers/addServer';
import { openSignedIn } from '../servers/openSignedIn';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';
import { startApp } from '../startApp';
import { createLibrary } from './createLibrary';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

const mark = (Type: 'Intro' | 'Outro', start: number, end: number) => ({
  segments: [{ Type, StartTicks: start * 10_000_000, EndTicks: end * 10_000_000 }],
});

it('skips intro and credits, and goes on to the next film or not, by remote control alone', async () => {
  const Path = await makeMedia(
    join(makeTestFolder(), 'Film.mkv'),
    'testsrc2=s=320x180:r=10:d=90',
    '-preset',
    'ultrafast',
  );
  const library = createLibrary(['First film', 'Next film', 'Last film'].map(Name => ({ Name, Path, seconds: 90 })));
  const [first, next, last] = library.items;
  library.extras = {
    [first!.Id]: mark('Intro', 1, 45),
    [next!.Id]: mark('Outro', 1, 50),
    [last!.Id]: mark('Outro', 1, 90),
  };
  const server = await startTestServer({ library });
  const page = await openPage({ viewport: { width: 1920, height: 1080 } });
  await page.goto(await startApp('--tv'));
  await addServer(page, server.address);
  await page.getByRole('button', { name: 'Login with username/password' }).press('Enter');
  await signIn(page);
  await playAll(page, server, library);

  await expectFocus('Skip intro');
  await page.keyboard.press('Enter');
  await expectFocus('Play next');
  expect(await page.getByText(/^Starting in 0:[0-4]\d$/).count()).toBe(1);
  await page.keyboard.press('Enter');

  const player = page.getByRole('dialog', { name: 'Next film' });
  await player.waitFor();
  await expectFocus('Skip credits');
  await page.keyboard.press('Enter');
  await expectFocus('Play next');
  await page.keyboard.press('ArrowLeft');
  await expectFocus('Hide');
  await page.keyboard.press('Escape');
  await page.getByRole('article', { name: 'Last film' }).waitFor({ state: 'detached' });
  expect(await player.evaluate('document.activeElement.ariaLabel')).toBe('Next film'); // where the next "Back" leaves

  // After the last credits there is nothing more to see.
  await page.keyboard.press('n');
  await page.getByRole('dialog', { name: 'Last film' }).waitFor();
  await expectFocus('Skip credits');
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  async function expectFocus(name: string) {
    await expect.poll(() => readFocused(page), { timeout: 40_000 }).toContain(name);
  }
});

it('stays where it is when the mouse moves towards it, and takes a double click for one', async () => {
  const Path = await makeMedia(
    join(makeTestFolder(), 'Film.mkv'),
    'testsrc2=s=320x180:r=10:d=90',
    '-preset',
    'ultrafast',
  );
  const library = createLibrary(['First film', 'Next film'].map(Name => ({ Name, Path, seconds: 90 })));
  library.items[1]!.Overview = 'It goes on and on. '.repeat(50);
  const server = await startTestServer({ library });
  const page = await openSignedIn(server.address, { viewport: { width: 900, height: 440 } }); // beside some work
  await playAll(page, server, library, 40);

  const button = page.getByRole('button', { name: 'Play next' });
  await button.waitFor();
  await expect.poll(() => page.locator('[data-bars][inert]').count()).toBe(1);
  await page.setViewportSize({ width: 1280, height: 720 });
  const story = page.getByText('It goes on');
  expect((await story.boundingBox())!.height).toBeLessThan(60); // however long it is
  await page.setViewportSize({ width: 900, height: 440 });
  const { y } = (await button.boundingBox())!;
  await button.hover(); // the controls come
  await expect.poll(() => page.locator('[data-bars][inert]').count()).toBe(0);
  await button.hover();
  expect((await button.boundingBox())!.y).toBe(y);

  await button.dblclick({ delay: 50 });
  const player = page.getByRole('dialog', { name: 'Next film' });
  await player.getByText(/^00:0[2-9] \/ 01:30/).waitFor({ state: 'attached' });
  expect(await page.evaluate('document.fullscreenElement')).toBeNull();
});

const readFocused = (page: Page) =>
  page.evaluate<string>('document.activeElement.closest("button")?.textContent ?? ""');
