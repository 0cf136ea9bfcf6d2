import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import type { Item } from '../../sample/catalogue/Library';
import { FILM, makeTestLibrary, SONG } from '../../sample/playback/makeTestLibrary';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { runApp } from '../runApp';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';
import { findPlayers } from './findPlayers';
import { playAll } from './playAll';

const CUT = 'd'.repeat(32);
const GARBAGE = 'e'.repeat(32);

it('tells what has happened to a film, keeps its place, and plays what is asked for next', async () => {
  const folder = makeTestFolder();
  const library = await makeTestLibrary(folder);
  const [film, song] = [FILM, SONG].map(id => library.items.find(({ Id }) => Id === id)!);
  const bytes = await readFile(String(film!.Path));
  const items = [
    { ...film!, Name: 'Whole film', MediaType: 'Video', RunTimeTicks: 200_000_000 },
    await copy(CUT, 'Cut film', bytes.subarray(0, bytes.length / 4)),
    await copy(GARBAGE, 'No film', 'This is no film. '.repeat(1000)),
    { ...song!, Name: 'Song', Type: 'Audio', MediaType: 'Audio' },
  ];
  const server = await startTestServer({ library: { ...library, items, extras: {} } });
  const app = runApp();
  onTestFinished(app.end);
  const page = await openPage({ viewport: { width: 1440, height: 900 } });
  await page.goto(await app.address());
  await addServer(page, server.address);
  await signIn(page);

  await playAll(
    page,
    server,
    items.map(({ Id }) => Id),
    10,
  );
  await page.getByText(/00:1[1-5] \/ 00:20/).waitFor();
  for (const id of findPlayers(app.process.pid!)) process.kill(id, 'SIGKILL');
  await page.getByText('The player stopped unexpectedly').waitFor();
  await page.getByText(/00:1[1-5] \/ 00:20/).waitFor();
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByText(/00:1[3-9] \/ 00:20/).waitFor();

  const next = page.getByRole('button', { name: 'Next', exact: true });
  await page.mouse.move(700, 300); // shows the controls
  await next.click();
  await page.getByText('The rest of this file could not be loaded.').waitFor();
  await page.getByText(/00:0[2-7] \/ 00:20/).waitFor();
  await next.click();
  await page.getByText("This item can't be played").waitFor();
  await next.click();
  await page
    .getByRole('dialog', { name: 'Song' })
    .getByText(/00:0[1-9] \/ 00:20/)
    .waitFor();
  expect(findPlayers(app.process.pid!)).toHaveLength(1);

  async function copy(Id: string, Name: string, content: string | Uint8Array): Promise<Item> {
    const Path = join(folder, `${Name}.mkv`);
    await writeFile(Path, content);
    const [source] = film!.MediaSources as object[];
    return {
      ...film!,
      Id,
      Name,
      Path,
      MediaType: 'Video',
      RunTimeTicks: 200_000_000,
      MediaSources: [{ ...source, Id, Path }],
    };
  }
});
