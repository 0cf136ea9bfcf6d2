import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../../sample/catalogue/EMPTY_LIBRARY';
import { createItem } from '../../sample/library/createItem';
import { openSignedIn } from './openSignedIn';
import { signIn } from './signIn';
import { startTestServer } from './startTestServer';
import { waitForHome } from './waitForHome';

it('leads to the login when the server ends the session, says so, and leaves no question of before over it', async () => {
  const view = createItem('Movies', {
    Name: 'Movies',
    Type: 'CollectionFolder',
    CollectionType: 'movies',
    IsFolder: true,
  });
  const film = createItem('Salt', { Name: 'Salt', Type: 'Movie', IsFolder: false, ParentId: view.Id });
  const library = { ...EMPTY_LIBRARY, views: [view], items: [film] };
  const server = await startTestServer({ library });
  const page = await openSignedIn(server.address);
  const card = page.getByRole('region', { name: 'Latest Movies' }).getByRole('link').first();
  await card.click({ button: 'right', position: { x: 12, y: 12 } });
  await page.getByRole('menuitem', { name: 'Delete from library' }).click();
  await page.getByRole('dialog', { name: 'Salt' }).waitFor();

  server.misbehave({ signsOut: true });
  await page.getByRole('heading', { name: 'Login' }).waitFor();
  await page.getByText('The server has signed you out.').waitFor();
  expect(await page.getByRole('textbox', { name: 'Username' }).inputValue()).toBe('anna');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await signIn(page);
  await waitForHome(page);
  expect(server.received.filter(({ method }) => method === 'DELETE')).toEqual([]);
});
