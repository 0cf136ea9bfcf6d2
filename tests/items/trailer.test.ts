import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../../sample/catalogue/EMPTY_LIBRARY';
import { createItem } from '../../sample/library/createItem';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';

it('offers the browser for a trailer that can’t be had here', async () => {
  const view = createItem('Movies', { Name: 'Movies', IsFolder: true, Type: 'CollectionFolder' });
  const Url = 'https://www.youtube.com/watch?v=no-such-video';
  const film = createItem('Salt', { Name: 'Salt', Type: 'Movie', IsFolder: false });
  const items = [{ ...film, ParentId: view.Id, RemoteTrailers: [{ Url }] }];
  const server = await startTestServer({
    library: { ...EMPTY_LIBRARY, views: [view], items },
  });
  const page = await openSignedIn(server.address);
  await page.getByRole('link', { name: 'Salt' }).first().press('Enter');
  await page.getByRole('main').getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Trailer' }).click();
  const opened = page.context().waitForEvent('page');
  await page.getByRole('dialog', { name: 'Error' }).getByRole('button', { name: 'Open in browser' }).click();
  expect((await opened).url()).toMatch(/youtube|about:blank|chrome-error/);
});
