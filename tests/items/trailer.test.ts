import { it } from 'vitest';
import { EMPTY_LIBRARY } from '../../sample/catalogue/EMPTY_LIBRARY';
import type { ItemExtras } from '../../sample/catalogue/Library';
import { createItem } from '../../sample/library/createItem';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';

const TRAILER = createItem('First look', { Name: 'First look', Type: 'Trailer', MediaType: 'Video', IsFolder: false });

it('offers the browser for a trailer that can’t be had here', async () => {
  const Url = 'https://trailers.example/salt';
  const page = await pressTrailer({ RemoteTrailers: [{ Url }] });
  await page.context().route(Url, route => route.fulfill());
  const opened = page.context().waitForEvent('page');
  await page.getByRole('dialog', { name: 'Error' }).getByRole('button', { name: 'Open in browser' }).click();
  await (await opened).waitForURL(Url);
});

it('plays the trailer that lies beside the film', async () => {
  const page = await pressTrailer({ LocalTrailerCount: 1 }, { trailers: [TRAILER.Id] });
  await page.getByRole('dialog', { name: TRAILER.Name }).waitFor();
});

async function pressTrailer(fields: object, extras: ItemExtras = {}) {
  const view = createItem('Movies', { Name: 'Movies', IsFolder: true, Type: 'CollectionFolder' });
  const film = createItem('Salt', { Name: 'Salt', Type: 'Movie', IsFolder: false });
  const items = [{ ...film, ParentId: view.Id, ...fields }, TRAILER];
  const server = await startTestServer({
    library: { ...EMPTY_LIBRARY, views: [view], items, extras: { [film.Id]: extras } },
  });
  const page = await openSignedIn(server.address);
  await page.getByRole('link', { name: 'Salt' }).first().press('Enter');
  await page.getByRole('main').getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Trailer' }).click();
  return page;
}
