import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { runApp } from '../runApp';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';
import { createLibrary } from './createLibrary';
import { findPlayers } from './findPlayers';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

it('tells what has happened to a film, keeps its place, and plays what is asked for next', async () => {
  const library = await makeFaultyLibrary(makeTestFolder());
  const server = await startTestServer({ library });
  const app = runApp();
  onTestFinished(app.end);
  const page = await openSignedIn(server.address, { viewport: { width: 1440, height: 900 } }, app.address());

  await playAll(page, server, library, 10);
  await page.getByText(/00:1[1-9] \/ 00:30/).waitFor();
  const [hanging] = findPlayers(app.process.pid!);
  process.kill(hanging!, 'SIGSTOP');
  await expect.poll(() => findPlayers(app.process.pid!)).not.toContain(hanging);
  await page.getByText(/00:(1[3-9]|2\d) \/ 00:30/).waitFor(); // by another one
  for (const id of findPlayers(app.process.pid!)) process.kill(id, 'SIGKILL');
  await page.getByText('The player stopped unexpectedly').waitFor();
  await page.getByText(/00:[12]\d \/ 00:30/).waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'Retry' }).click();
  await page.getByText(/00:(1[4-9]|2\d) \/ 00:30/).waitFor();

  const next = page.getByRole('button', { name: 'Next', exact: true });
  await page.mouse.move(700, 300); // shows the controls
  await next.click();
  await page.getByText('The rest of this file could not be loaded.').waitFor();
  await page.getByText(/00:0[2-9] \/ 00:30/).waitFor();
  await next.click();
  await page.getByText("This item can't be played").waitFor();
  await next.click(); // from here on it goes on by itself
  await page
    .getByRole('dialog', { name: 'Good film' })
    .getByText(/00:0[1-9] \/ 00:30/)
    .waitFor();
  expect(findPlayers(app.process.pid!)).toHaveLength(1);

  server.misbehave({ breaksOff: true });
  await page.mouse.move(700, 400);
  await page.getByRole('button', { name: 'Previous', exact: true }).click();
  await page.getByText('Please check your server connection.').waitFor();
});

async function makeFaultyLibrary(folder: string) {
  const film = await makeMedia(join(folder, 'Film.mkv'), 'testsrc2=s=640x360:r=24:d=30', '-preset', 'ultrafast');
  const [cut, garbage, text] = ['Cut.mkv', 'Garbage.mkv', 'Text.srt'].map(name => join(folder, name)) as [
    string,
    string,
    string,
  ];
  const bytes = await readFile(film);
  await writeFile(cut, bytes.subarray(0, bytes.length / 6));
  await writeFile(garbage, 'This is no film. '.repeat(1000));
  await writeFile(text, '1\n00:00:01,000 --> 00:00:20,000\nThe words last longer than the picture\n');
  const wordy = await makeMedia(join(folder, 'Wordy.mkv'), 'testsrc2=s=640x360:r=24:d=3', '-i', text);
  return createLibrary([
    { Name: 'Film', Path: film, seconds: 30 },
    { Name: 'Cut film', Path: cut, seconds: 30 },
    { Name: 'No film', Path: garbage, seconds: 30 },
    { Name: 'Wordy film', Path: wordy, seconds: 20 },
    { Name: 'Good film', Path: film, seconds: 30 },
  ]);
}
