import { expect, it, onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import { createItem } from '../sample/library/createItem';
import { openPage } from './openPage';
import { runApp } from './runApp';
import { addServer } from './servers/addServer';
import { passFirstSteps } from './servers/passFirstSteps';
import { signIn } from './servers/signIn';
import { startTestServer } from './servers/startTestServer';
import { waitForHome } from './servers/waitForHome';

it('shows a newcomer around once, by any press, and gives the keys back', async () => {
  const view = createItem('Movies', {
    Name: 'Movies',
    IsFolder: true,
    Type: 'CollectionFolder',
    CollectionType: 'movies',
  });
  const film = createItem('Salt', { Name: 'Salt', Type: 'Movie', IsFolder: false, ParentId: view.Id });
  const library = { ...EMPTY_LIBRARY, views: [view], items: [film] };
  const { address } = await startTestServer({ library });
  const app = runApp({ isNewcomer: true });
  onTestFinished(app.end);
  const page = await openPage({ viewport: { width: 1440, height: 900 } });
  await page.goto(await app.address());
  await addServer(page, address);
  await signIn(page);
  await passFirstSteps(page);

  await page.getByRole('dialog', { name: 'Account Menu' }).waitFor();
  await page.keyboard.press('Enter');
  const last = page.getByRole('dialog', { name: 'Scroll through' });
  await last.waitFor();
  await page.mouse.click(5, 400);
  await last.waitFor({ state: 'hidden' });
  await page.getByTitle('Account Menu').press('Enter');
  await page.getByRole('menu', { name: 'Account Menu' }).waitFor();

  await page.reload();
  await waitForHome(page);
  await page.locator('a[href^="//#/library/"]').first().press('Enter');
  for (const stop of ['Sort items', 'Looking for something?', 'Filter by status']) {
    await page.getByRole('dialog', { name: stop }).waitFor();
    await page.keyboard.press('Enter');
  }
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  await page.getByRole('button', { name: 'Show search menu' }).waitFor(); // closed again

  await page.reload();
  await page
    .getByRole('link', { name: 'Salt' })
    .first()
    .click({ position: { x: 12, y: 12 } });
  await page.getByRole('heading', { name: 'Salt' }).waitFor();
  expect(await page.getByRole('dialog').count()).toBe(0);
});
