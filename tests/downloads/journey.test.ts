import { statSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import type { Item } from '../../sample/catalogue/Library';
import { SampleClient } from '../../sample/server/SampleClient';
import { startSample } from '../../sample/server/startSample';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { createLibrary } from '../player/createLibrary';
import { focusControl } from '../player/focusControl';
import { makeMedia } from '../player/makeMedia';
import { makeSeries } from '../player/makeSeries';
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
  const home = await start(dataFolder);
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

  const journey = await start(dataFolder);
  await journey.page.getByRole('heading', { name: 'Downloads', level: 1 }).waitFor();
  await journey.page.getByRole('button', { name: 'Night train' }).click();
  await journey.page.getByRole('dialog').getByRole('button', { name: 'Play' }).click();
  await journey.page.getByText(/00:0[6-9] \/ 01:00/).waitFor();
  await journey.page.close();
  await journey.end();

  server = await startSample({ ...options, port: Number(new URL(server.address).port) });
  await start(dataFolder);
  const client = new SampleClient(server.address);
  await client.signIn();
  const readMarks = async () => ((await (await client.ask(`GET /Items/${film.Id}`)).json()) as Told).UserData;
  await expect.poll(async () => (await readMarks()).LastPlayedDate).toBeDefined(); // told after the place
  expect((await readMarks()).PlaybackPositionTicks).toBeGreaterThan(50_000_000);
});

it('takes a season along, which plays from its own pages without the server, past an episode that stayed at home', async () => {
  const { items, ...library } = await makeSeries(makeTestFolder(), ['Low water', 'The pilot', 'Fog']);
  const taken = items.map(item => ({ ...item, CanDownload: item.Name !== 'The pilot' }));
  const server = await startSample({ library: { ...library, items: taken } });
  onTestFinished(() => server.stop());

  const dataFolder = makeTestFolder();
  const home = await start(dataFolder);
  await addServer(home.page, server.address);
  await signIn(home.page);
  await openSeason(home.page);
  await home.page.getByRole('button', { name: 'Download', exact: true }).click();
  await home.page.getByRole('button', { name: 'Delete download', exact: true }).waitFor();
  await home.page.close();
  await home.end();
  await server.stop();

  const { page } = await start(dataFolder);
  await page.getByRole('heading', { name: 'Downloads', level: 1 }).waitFor();
  await page.keyboard.press('Escape');
  await openSeason(page);
  await playThrough();
  await page
    .getByRole('link', { name: /Low water/ })
    .first()
    .click();
  await playThrough();

  async function playThrough() {
    await page
      .getByRole('button', { name: /^(Play|Resume)$/ })
      .first()
      .click();
    await press('Low water', 'Next');
    await press('Fog', 'Back');
  }

  async function press(title: string, name: string) {
    const player = page.getByRole('dialog', { name: title });
    await focusControl(player, player.getByRole('button', { name, exact: true }));
    await page.keyboard.press('Enter');
  }
});

async function openSeason(page: Page): Promise<void> {
  for (const name of ['Shows', 'Harbour', 'Season 1']) await page.getByRole('link', { name }).first().click();
}

it('takes the chosen version of a film along, which plays from its page, and whose place is that of the film', async () => {
  const folder = makeTestFolder();
  const Path = await makeMedia(join(folder, 'Film.mkv'), 'testsrc2=s=640x360:r=24:d=60', '-preset', 'ultrafast');
  const files = ['Night train', 'Long'].map(Name => ({ Name, Path, seconds: 60 }));
  const { items, ...library } = createLibrary(files);
  const MediaSources = items.flatMap((item, index) => {
    const [source] = item.MediaSources as object[];
    return { ...source, Name: files[index]!.Name };
  });
  const film = { ...items[0]!, ParentId: MOVIES.Id, CanDownload: true, MediaSources };
  const options = { library: { ...library, views: [MOVIES], items: [film] }, stateFile: join(folder, 'state.json') };
  let server = await startSample(options);
  onTestFinished(() => server.stop());

  const dataFolder = makeTestFolder();
  const home = await start(dataFolder);
  await addServer(home.page, server.address);
  await signIn(home.page);
  await home.page.getByRole('link', { name: 'Night train' }).first().press('Enter');
  await home.page.getByRole('button', { name: 'Version: Night train' }).click();
  await home.page.getByRole('menuitemradio', { name: 'Long' }).click();
  await home.page.getByRole('button', { name: 'Download', exact: true }).click();
  await home.page.getByRole('button', { name: 'Delete download' }).waitFor();
  await home.page.getByRole('button', { name: 'Version: Long' }).click();
  await home.page.getByRole('menuitemradio', { name: 'Night train' }).click();
  await home.page.getByRole('button', { name: 'Download', exact: true }).waitFor();
  await home.page.close();
  await home.end();
  await server.stop();

  const journey = await start(dataFolder);
  await journey.page.getByRole('button', { name: 'Night train - Long' }).waitFor();
  await journey.page.getByRole('link', { name: 'Home' }).first().click();
  await journey.page.getByRole('link', { name: 'Night train' }).first().press('Enter');
  await journey.page.getByRole('button', { name: 'Version: Long' }).waitFor();
  await journey.page.getByRole('button', { name: 'Play', exact: true }).click();
  await journey.page.getByText(/00:0[6-9] \/ 01:00/).waitFor();
  await journey.page.close();
  await journey.end();

  server = await startSample({ ...options, port: Number(new URL(server.address).port) });
  await start(dataFolder);
  const client = new SampleClient(server.address);
  await client.signIn();
  const readPlace = async () =>
    ((await (await client.ask(`GET /Items/${film.Id}`)).json()) as Told).UserData.PlaybackPositionTicks;
  await expect.poll(readPlace).toBeGreaterThan(50_000_000);
});

async function start(dataFolder: string) {
  const app = runApp({ dataFolder });
  onTestFinished(app.end);
  const page = await openPage();
  await page.goto(await app.address());
  return { page, end: app.end };
}

const sizeOf = (path: string) => statSync(path, { throwIfNoEntry: false })?.size;
