import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { createUsers } from '../../sample/server/createUsers';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { createLibrary } from '../player/createLibrary';
import { runApp } from '../runApp';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';

it("shows a child nothing of a parent's downloads, also without the server", async () => {
  const dataFolder = makeTestFolder();
  const server = await startTestServer();
  const home = await start();
  await addServer(home.page, server.address);
  await signIn(home.page);
  await home.page.getByTitle('Account Menu').click();
  await home.page.getByRole('menuitem', { name: 'Change server' }).click();
  await home.page.getByRole('button', { name: 'Sample library http' }).click();
  await signIn(home.page, { name: 'mia', password: '' });
  await home.page.getByTitle('Account Menu').getByText('M').waitFor();
  await home.end();

  const [item] = createLibrary([{ Name: 'Night train', Path: 'Film.mkv', seconds: 60 }]).items;
  const { Id: id } = item!;
  const folder = join(dataFolder, 'downloads');
  const file = join(folder, id, 'Film.mkv');
  mkdirSync(join(folder, id));
  writeFileSync(file, 'film');
  const kinds = { isVideo: true, isAudio: false, reportProgress: true, mediaSourceIndex: 0, subtitles: [] };
  const details = JSON.stringify({ id, item, title: 'Night train', url: 'http://home/film', ...kinds });
  const [anna] = createUsers();
  const record = { userId: anna!.id, url: 'http://home/film', startedAt: 1, details, name: 'Film.mkv', sizeBytes: 4 };
  writeFileSync(join(folder, `${id}.json`), JSON.stringify({ ...record, isComplete: true }));

  await server.stop();
  const { page } = await start();
  await page.getByRole('link', { name: 'Downloads' }).first().click();
  await page.getByText('not downloaded anything yet').waitFor();
  expect(existsSync(file)).toBe(true);

  async function start() {
    const app = runApp({ dataFolder });
    onTestFinished(app.end);
    const page = await openPage();
    await page.goto(await app.address());
    return { page, end: app.end };
  }
});
