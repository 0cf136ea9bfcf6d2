import { statSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import type { Item } from '../../sample/catalogue/Library';
import { SampleClient } from '../../sample/server/SampleClient';
import { startSample } from '../../sample/server/startSample';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { createLibrary } from '../player/createLibrary';
import { makeMedia } from '../player/makeMedia';
import { runApp } from '../runApp';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';

const MOVIES: Item = {
  Id: 'f'.repeat(32),
  Name: 'Movies',
  Type: 'CollectionFolder',
  CollectionType: 'movies',
  IsFolder: true,
};

interface Told {
  UserData: { PlaybackPositionTicks: number; LastPlayedDate?: string };
}

it('takes a film along: it comes while no page is open, plays without the server, and its place is told later', async () => {
  const folder = makeTestFolder();
  const Path = await makeMedia(join(folder, 'Film.mkv'), 'testsrc2=s=640x360:r=24:d=60', '-preset', 'ultrafast');
  const { items, ...library } = createLibrary([{ Name: 'Night train', Path, seconds: 60 }]);
  const film = { ...items[0]!, ParentId: MOVIES.Id, CanDownload: true };
  const options = { library: { ...library, views: [MOVIES], items: [film] }, stateFile: join(folder, 'state.json') };
  let server = await startSample(options);
  onTestFinished(() => server.stop());
  server.misbehave({ downloadBytesPerSecond: 1_000_000 });

  const dataFolder = makeTestFolder();
  const home = await start();
  await addServer(home.page, server.address);
  await signIn(home.page);
  await home.page.getByRole('link', { name: 'Night train' }).first().press('Enter');
  for (const name of ['Download', 'Pause download', 'Resume download'])
    await home.page.getByRole('button', { name, exact: true }).click();
  await home.page.close();
  const file = join(dataFolder, 'downloads', film.Id, 'Night train');
  await expect.poll(() => sizeOf(file)).toBe(sizeOf(Path));
  await home.end();
  await server.stop();

  const journey = await start();
  await journey.page.getByRole('heading', { name: 'Downloads', level: 1 }).waitFor();
  await journey.page.getByRole('button', { name: 'Night train' }).click();
  await journey.page.getByRole('dialog').getByRole('button', { name: 'Play' }).click();
  await journey.page.getByText(/00:0[6-9] \/ 01:00/).waitFor();
  await journey.page.close();
  await journey.end();

  server = await startSample({ ...options, port: Number(new URL(server.address).port) });
  await start();
  const client = new SampleClient(server.address);
  await client.signIn();
  const readMarks = async () => ((await (await client.ask(`GET /Items/${film.Id}`)).json()) as Told).UserData;
  await expect.poll(async () => (await readMarks()).LastPlayedDate).toBeDefined(); // told after the place
  expect((await readMarks()).PlaybackPositionTicks).toBeGreaterThan(50_000_000);

  async function start() {
    const app = runApp({ dataFolder });
    onTestFinished(app.end);
    const page = await openPage();
    await page.goto(await app.address());
    return { page, end: app.end };
  }
});

const sizeOf = (path: string) => statSync(path, { throwIfNoEntry: false })?.size;
