import { expect, it, onTestFinished } from 'vitest';
import type { Item } from '../sample/catalogue/Library';
import { FILM, makeTestLibrary } from '../sample/playback/makeTestLibrary';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openPage } from './openPage';
import { runApp } from './runApp';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

const VIEW: Item = { Id: '1'.repeat(32), Name: 'Movies', Type: 'CollectionFolder', CollectionType: 'movies' };

it('plays a download after a new start without the server, which hears later where it was left', async () => {
  const library = await makeTestLibrary(makeTestFolder());
  const film = {
    ...library.items.find(({ Id }) => Id === FILM)!,
    Name: 'New film',
    ParentId: VIEW.Id,
    CanDownload: true,
  };
  const options = { library: { ...library, views: [VIEW], items: [{ ...film, MediaType: 'Video' }], extras: {} } };
  const server = await startTestServer(options);
  const dataFolder = makeTestFolder();
  const before = runApp({ dataFolder });
  const page = await openSignedIn(server.address, {}, before.address());
  await page.getByRole('region', { name: 'Latest Movies' }).getByRole('link').first().press('Enter');
  const article = page.getByRole('article');
  await article.getByRole('button', { name: 'Download', exact: true }).click();
  await article.getByRole('button', { name: 'Delete download' }).waitFor();
  await page.close();
  await before.end();

  server.misbehave({ status: 503 });
  const after = runApp({ dataFolder });
  onTestFinished(after.end);
  const offline = await openPage();
  await offline.goto(await after.address());
  await offline.getByRole('button', { name: 'New film' }).first().click();
  await offline.getByRole('dialog').getByRole('button', { name: 'Play', exact: true }).click();
  await offline.getByText(/00:0[4-9] \/ 00:20/).waitFor();
  await offline.keyboard.press('Escape');

  server.misbehave({});
  const findReport = () => server.received.findLast(({ path }) => path.endsWith('/Playing/Stopped'))?.body;
  await expect.poll(findReport).toMatchObject({ ItemId: FILM, PositionTicks: expect.any(Number) });
  expect(Number((findReport() as { PositionTicks: number }).PositionTicks)).toBeGreaterThan(30_000_000);
});
