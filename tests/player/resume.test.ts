import { once } from 'node:events';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { SampleClient } from '../../sample/server/SampleClient';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { prepareWindow } from '../prepareWindow';
import { PORT_FILE, seeWindow } from '../seeWindow';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';
import { createLibrary } from './createLibrary';
import { findPlayers } from './findPlayers';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

it('leaves the position with the server when the window is closed, and when the app is killed', async () => {
  const Path = await makeMedia(
    join(makeTestFolder(), 'Film.mkv'),
    'testsrc2=s=640x360:r=24:d=60',
    '-preset',
    'ultrafast',
  );
  const library = createLibrary([{ Name: 'Film', Path, seconds: 60 }]);
  const server = await startTestServer({ library });
  const client = new SampleClient(server.address);
  await client.signIn();
  const start = await prepareWindow();

  const app = start();
  const page = await seeWindow(app.dataFolder);
  await addServer(page, server.address);
  await signIn(page);
  await playAll(page, server, library, 20);
  await page.getByText(/00:2[2-9] \/ 01:00/).waitFor();
  const shown = await readShown(page);
  await page.close();
  if (app.process.exitCode === null) await once(app.process, 'exit');
  const left = await readPosition();
  expect(left).toBeGreaterThanOrEqual(shown);
  expect(left).toBeLessThan(shown + 3);

  rmSync(join(app.dataFolder, PORT_FILE));
  const next = start();
  const nextPage = await seeWindow(next.dataFolder);
  await playAll(nextPage, server, library, 40);
  await nextPage.getByText(/00:4[1-9] \/ 01:00/).waitFor();
  await nextPage.keyboard.press(' '); // what is told then has to do, when nobody can tell any more
  await nextPage.getByRole('dialog').getByRole('button', { name: 'Play', exact: true }).waitFor();
  const paused = await readShown(nextPage);
  await expect.poll(readPosition).toBeGreaterThan(40);
  const players = findPlayers(next.process.pid!);
  expect(players).toHaveLength(1);
  next.process.kill('SIGKILL');
  await expect.poll(() => players.some(isRunning)).toBe(false);
  expect(Math.floor(await readPosition())).toBe(paused);

  async function readPosition(): Promise<number> {
    const answer = await client.ask(`GET /Items/${library.items[0]!.Id}`);
    const { UserData } = (await answer.json()) as { UserData: { PlaybackPositionTicks: number } };
    return UserData.PlaybackPositionTicks / 10_000_000;
  }
});

const readShown = async (page: Page) => Number(/00:(\d\d) \//.exec(await page.getByRole('dialog').innerText())![1]);

function isRunning(id: number): boolean {
  try {
    return process.kill(id, 0);
  } catch {
    return false;
  }
}
