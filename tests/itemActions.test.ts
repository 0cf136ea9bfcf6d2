import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import type { Item } from '../sample/catalogue/Library';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

const MOVIES = '11111111111111111111111111111111';
const FILM = '22222222222222222222222222222222';

it('lets the server work on a film from its menu, and says when it doesn’t', async () => {
  const server = await startTestServer();
  const view: Item = { Id: MOVIES, Name: 'Movies', Type: 'CollectionFolder', CollectionType: 'movies', IsFolder: true };
  const film: Item = {
    Id: FILM,
    Name: 'The Salt Lantern',
    Type: 'Movie',
    MediaType: 'Video',
    ParentId: MOVIES,
    CanDelete: true,
  };
  server.open({ ...EMPTY_LIBRARY, views: [view], items: [film] });
  const page = await openSignedIn(server.address);

  // In the middle of a card lies its play button.
  const atCorner = { button: 'right', position: { x: 12, y: 12 } } as const;
  const openMenu = async (entry: string) => {
    await page.getByRole('region', { name: 'Latest Movies' }).getByRole('link').first().click(atCorner);
    await page.getByRole('menuitem', { name: entry }).click();
  };
  await openMenu('Add to playlist');
  const add = page.getByRole('button', { name: 'Add to playlist' });
  await add.click();
  await page.getByText('Either select a playlist or create a new one').waitFor();
  await page.getByRole('textbox', { name: 'Name' }).fill('Rainy days');
  server.misbehave({ at: '/Playlists', status: 500 });
  await add.click();
  await page.getByText('Could not create playlist').waitFor();
  server.misbehave({});
  await add.click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  expect(server.received.findLast(({ path }) => path === '/Playlists')?.body).toMatchObject({
    Name: 'Rainy days',
    Ids: [FILM],
  });
  await openMenu('Add to playlist');
  await page.getByRole('button', { name: 'Playlist -- Create playlist --' }).click();
  await page.getByRole('option', { name: 'Rainy days' }).click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Not needed');
  await add.click();
  await page.getByText('Added to Rainy days').first().waitFor();
  const added = server.received.findLast(({ method, path }) => method === 'POST' && path.startsWith('/Playlists'));
  expect(added?.path).toMatch(/^\/Playlists\/\w+\/Items\?/);

  await openMenu('Refresh metadata');
  await page.getByRole('button', { name: 'Refresh', exact: true }).last().click();
  await page.getByText('Metadata refresh enqueued').first().waitFor();
  const { path } = server.received.findLast(each => each.path.includes('/Refresh'))!;
  expect(path).toContain('replaceAllMetadata=false');

  const latest = page.getByRole('region', { name: 'Latest Movies' });
  await openMenu('Delete from library');
  const confirm = page.getByRole('button', { name: 'Delete', exact: true });
  await confirm.waitFor();
  server.misbehave({ at: `/Items/${FILM}`, status: 500 });
  await confirm.click();
  await page.getByText('An error happened').first().waitFor();
  server.misbehave({});
  await latest.getByRole('link').first().press('Enter');
  server.tell('RefreshProgress', { ItemId: FILM, Progress: '40' });
  const progress = page.getByRole('article').getByRole('progressbar', { name: 'Refresh metadata' });
  await progress.and(page.locator('[aria-valuenow="40"]')).waitFor();
  server.tell('LibraryChanged', { ItemsUpdated: [FILM] });
  await progress.waitFor({ state: 'detached' });

  // A server tells of it only after a while, here never.
  server.misbehave({ at: '/socket', status: 500, dropsSockets: true });
  await page.getByRole('article').getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Delete from library' }).click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await page.getByRole('article').waitFor({ state: 'hidden' });
  await latest.waitFor({ state: 'detached' });
});
