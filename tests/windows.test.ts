import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openPage } from './openPage';
import { createLibrary } from './player/createLibrary';
import { findPlayers } from './player/findPlayers';
import { makeMedia } from './player/makeMedia';
import { playAll } from './player/playAll';
import { runApp } from './runApp';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

it('plays in one window whatever happens in another', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Film.mkv'), 'testsrc2=s=320x180:r=10:d=90');
  const library = createLibrary([{ Name: 'Film', Path, seconds: 90 }]);
  const server = await startTestServer({ library });
  const app = runApp();
  onTestFinished(app.end);
  const first = await openSignedIn(server.address, {}, app.address());
  await playAll(first, server, library, 10);
  const second = await openPage();
  await second.goto(await app.address());
  await playAll(second, server, library, 40);
  await second.getByText(/00:4[2-9] \/ 01:30/).waitFor();
  expect(findPlayers(app.process.pid!)).toHaveLength(2);

  await second.close();
  await expect.poll(() => findPlayers(app.process.pid!)).toHaveLength(1);
  const shown = first.getByText(/\d\d:\d\d \/ 01:30/);
  const before = await shown.innerText();
  await expect.poll(() => shown.innerText()).not.toBe(before);
});
