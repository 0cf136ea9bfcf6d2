import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import type { Item } from '../../sample/catalogue/Library';
import { startSample } from '../../sample/server/startSample';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { createLibrary } from '../player/createLibrary';
import { makeMedia } from '../player/makeMedia';
import { runApp } from '../runApp';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';

const MUSIC: Item = { Id: 'd'.repeat(32), Name: 'Music', Type: 'CollectionFolder', CollectionType: 'music' };
const ALBUM: Item = { Id: 'e'.repeat(32), Name: 'Copper', Type: 'MusicAlbum', ParentId: MUSIC.Id, IsFolder: true };

it('shows and plays an album without the server whose page was never open before, and all of it once that is back', async () => {
  const folder = makeTestFolder();
  const Path = await makeMedia(join(folder, 'Song.flac'), 'sine=d=60');
  const { items, ...library } = createLibrary(
    ['Steam', 'Ferry'].map(Name => ({ Name, Path, seconds: 60, isSong: true })),
  );
  const songs = items.map((song, index) => ({
    ...song,
    ...{ ParentId: ALBUM.Id, AlbumId: ALBUM.Id, Album: ALBUM.Name, IndexNumber: index + 1, CanDownload: index === 0 },
  }));
  const options = {
    library: { ...library, views: [MUSIC], items: [ALBUM, ...songs] },
    stateFile: join(folder, 'state.json'),
  };
  const server = await startSample(options);
  onTestFinished(() => server.stop());

  const dataFolder = makeTestFolder();
  const home = await start();
  await addServer(home.page, server.address);
  await signIn(home.page);
  await card(home.page).click({ button: 'right', position: { x: 12, y: 12 } });
  await home.page.getByRole('menuitem', { name: 'Download' }).click();
  await home.page.getByRole('link', { name: 'Downloads' }).click();
  await home.page.getByRole('heading', { name: 'On this device' }).waitFor();
  await home.page.close();
  await home.end();
  await server.stop();

  const { page } = await start();
  await page.getByRole('link', { name: 'Home' }).press('Enter');
  await card(page).press('Enter');
  await page.getByRole('button', { name: 'Delete download' }).first().waitFor();
  const rows = page.getByRole('region', { name: 'Songs' }).getByRole('listitem');
  expect(await rows.count()).toBe(1);
  await page.getByRole('button', { name: 'Play', exact: true }).first().click();
  await page
    .getByText(/00:0[1-9]/)
    .first()
    .waitFor();

  const again = await startSample({ ...options, port: Number(new URL(server.address).port) });
  onTestFinished(() => again.stop());
  await rows.filter({ hasText: 'Ferry' }).waitFor();

  async function start() {
    const app = runApp({ dataFolder });
    onTestFinished(app.end);
    const page = await openPage();
    await page.goto(await app.address());
    return { page, end: app.end };
  }
});

const card = (page: Awaited<ReturnType<typeof openPage>>) =>
  page.getByRole('region', { name: 'Latest Music' }).getByRole('link', { name: 'Copper' }).first();
