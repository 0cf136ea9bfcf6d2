import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import { createItem } from '../sample/library/createItem';
import { findAccessFaults } from './findAccessFaults';
import { openPage } from './openPage';
import { addServer } from './servers/addServer';
import { signIn } from './servers/signIn';
import { startTestServer } from './servers/startTestServer';
import { startApp } from './startApp';

const VIEW = createItem('Movies', {
  Name: 'Movies',
  Type: 'CollectionFolder',
  CollectionType: 'movies',
  IsFolder: true,
});
const FILM = { Type: 'Movie', MediaType: 'Video', IsFolder: false, ParentId: VIEW.Id, OfficialRating: 'G' };
const FILMS = ['Salt', 'Moth & Marrow'].map(Name => createItem(Name, { Name, ...FILM }));

it('begins at the play button of a television, and leads through drawer and account menu out of the app', async () => {
  const server = await startTestServer();
  server.open({ ...EMPTY_LIBRARY, views: [VIEW], items: FILMS });
  const page = await openPage({ viewport: { width: 1920, height: 1080 } });
  await page.goto(await startApp('--tv'));
  await addServer(page, server.address);
  await page.getByRole('button', { name: 'Login with username/password' }).press('Enter');
  await signIn(page);
  await expectFocus('Play');

  await page.keyboard.press('ArrowLeft');
  await expectFocus('Home');
  await walkTo('ArrowDown', /(?<!Discover )Movies/);
  await page.keyboard.press('Enter');
  await expectFocus('Moth & Marrow');
  await page.keyboard.press('Escape');
  await expectFocus('Play');

  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await expect.poll(() => readFocused(page)).not.toContain('Play');
  await page.keyboard.press('Escape');
  await expectFocus('Play');

  await openAccountMenu();
  await expectFocus('Scan libraries');
  expect(await findAccessFaults(page)).toEqual([]);
  await walkTo('ArrowDown', /Logout/);
  await page.keyboard.press('Enter');
  await page.getByRole('heading', { name: 'QuickConnect' }).waitFor();
  await expectFocus('Login with username/password');

  // Where somebody without a password is still signed in, that user is at hand.
  await page.keyboard.press('Enter');
  await signIn(page, { name: 'mia', password: '' });
  await expectFocus('Play');
  await openAccountMenu();
  await walkTo('ArrowDown', /Change server/);
  await page.keyboard.press('Enter');
  await expectFocus(server.address);
  await page.keyboard.press('Enter');
  await expectFocus('Connect');
  await page.keyboard.press('Enter');
  await expectFocus('mia');
  await signIn(page, { name: 'ben' });
  await expectFocus('Play');
  await openAccountMenu();
  await walkTo('ArrowDown', /Logout/);
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'mia' }).press('Enter');
  await expectFocus('Play');

  async function openAccountMenu() {
    await page.keyboard.press('ArrowLeft');
    await walkTo('ArrowUp', /Home/);
    await page.keyboard.press('ArrowUp');
    await page.keyboard.press('Enter');
  }

  async function walkTo(key: string, name: RegExp) {
    while (!name.test(await readFocused(page))) await page.keyboard.press(key);
  }

  async function expectFocus(name: string) {
    await expect.poll(() => readFocused(page), { timeout: 20_000 }).toContain(name);
  }
});

/** The name of what has the focus, as long as it can be seen there. */
const readFocused = (page: Page) =>
  page.evaluate<string>(`(() => {
    const { ariaLabel, textContent } = document.activeElement;
    const { top, bottom } = document.activeElement.getBoundingClientRect();
    return top >= 0 && bottom <= innerHeight ? (ariaLabel ?? textContent) : 'out of sight';
  })()`);
