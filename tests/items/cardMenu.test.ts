import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Library } from '../../sample/catalogue/Library';
import { createItem } from '../../sample/library/createItem';
import { openPage } from '../openPage';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';
import { startApp } from '../startApp';

const FILMS = createItem('Films', {
  Name: 'Films',
  Type: 'CollectionFolder',
  CollectionType: 'movies',
  IsFolder: true,
});
const FILM = createItem('Film', {
  Name: 'Fathom Line',
  Type: 'Movie',
  MediaType: 'Video',
  IsFolder: false,
  ParentId: FILMS.Id,
});
const LIBRARY: Library = {
  ...{ artists: [], people: [], genres: [], studios: [], extras: {} },
  views: [{ ...FILMS, ChildCount: 1 }],
  items: [FILM],
};

it('marks a film from the menu of its card, by mouse and by a finger that rests on it', async () => {
  const server = await startTestServer();
  server.open(LIBRARY);
  const listRequests = () => server.received.map(({ method, path }) => `${method} ${path.split('?')[0]}`);
  const page = await openPage({ hasTouch: true });
  await page.goto(await startApp());
  await addServer(page, server.address);
  await signIn(page);

  const card = page.getByRole('listitem').getByRole('link', { name: 'Fathom Line' }).first();
  await card.click({ button: 'right' });
  await page.getByRole('menuitem', { name: 'Mark as favorite' }).click();
  await expect.poll(listRequests).toContain(`POST /UserFavoriteItems/${FILM.Id}`);

  await restFingerOn(page, await card.boundingBox());
  await page.getByRole('menuitem', { name: 'Remove from favorite' }).waitFor();
  await page.getByRole('menuitem', { name: 'Mark as played' }).tap();
  await expect.poll(listRequests).toContain(`POST /UserPlayedItems/${FILM.Id}`);
  await card.waitFor(); // its page was not opened
});

async function restFingerOn(page: Page, box: { x: number; y: number } | null): Promise<void> {
  const screen = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', [{ x: box!.x + 20, y: box!.y + 20 }]);
  await page.waitForTimeout(600); // that is what a long press is
  await touch('touchEnd', []);
}
