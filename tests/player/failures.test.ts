import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Locator, Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { runApp } from '../runApp';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';
import { createLibrary } from './createLibrary';
import { findPlayers } from './findPlayers';
import { focusControl } from './focusControl';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

it('tells what has happened to a film, keeps its place, and plays what is asked for next', async () => {
  const library = await makeFaultyLibrary(makeTestFolder());
  const server = await startTestServer({ library });
  const app = runApp();
  onTestFinished(app.end);
  const page = await openSignedIn(server.address, { viewport: { width: 1440, height: 900 } }, app.address());

  await playAll(page, server, library, 10);
  const isPast = (seconds: number) => expect.poll(() => readSeconds(page)).toBeGreaterThanOrEqual(seconds);
  await isPast(11);
  const [hanging] = findPlayers(app.process.pid!);
  process.kill(hanging!, 'SIGSTOP');
  await expect.poll(() => findPlayers(app.process.pid!)).not.toContain(hanging);
  await isPast(13); // by another one
  for (const id of findPlayers(app.process.pid!)) process.kill(id, 'SIGKILL');
  await page.getByText('The player stopped unexpectedly').waitFor();
  await isPast(10);
  await page.getByRole('dialog').getByRole('button', { name: 'Retry' }).click();
  await isPast(14);

  const next = page.getByRole('button', { name: 'Next', exact: true });
  await press(next);
  await page.getByText('The rest of this file could not be loaded.').waitFor();
  await page.getByText(/00:0[2-9] \/ 02:00/).waitFor();
  await press(next);
  await page.getByText("This item can't be played").waitFor();
  await press(next); // from here on it goes on by itself
  await page
    .getByRole('dialog', { name: 'Good film' })
    .getByText(/0[01]:\d[1-9] \/ 02:00/)
    .waitFor();
  expect(findPlayers(app.process.pid!)).toHaveLength(1);

  server.misbehave({ breaksOff: true });
  await press(page.getByRole('button', { name: 'Previous', exact: true }));
  await page.getByText('Please check your server connection.').waitFor();

  async function press(button: Locator): Promise<void> {
    await focusControl(page.getByRole('dialog'), button);
    await page.keyboard.press('Enter');
  }
});

/** Where the film is. */
async function readSeconds(page: Page): Promise<number> {
  const [, minutes, seconds] = /(\d\d):(\d\d) \//.exec(await page.getByRole('dialog').innerText()) ?? [];
  return Number(minutes) * 60 + Number(seconds);
}

async function makeFaultyLibrary(folder: string) {
  const film = await makeMedia(join(folder, 'Film.mkv'), 'testsrc2=s=640x360:r=24:d=120', '-preset', 'ultrafast');
  const [cut, garbage, text] = ['Cut.mkv', 'Garbage.mkv', 'Text.srt'].map(name => join(folder, name)) as [
    string,
    string,
    string,
  ];
  const bytes = await readFile(film);
  await writeFile(cut, bytes.subarray(0, bytes.length / 24));
  await writeFile(garbage, 'This is no film. '.repeat(1000));
  await writeFile(text, '1\n00:00:01,000 --> 00:00:20,000\nThe words last longer than the picture\n');
  const wordy = await makeMedia(join(folder, 'Wordy.mkv'), 'testsrc2=s=640x360:r=24:d=3', '-i', text);
  return createLibrary([
    { Name: 'Film', Path: film, seconds: 120 },
    { Name: 'Cut film', Path: cut, seconds: 120 },
    { Name: 'No film', Path: garbage, seconds: 120 },
    { Name: 'Wordy film', Path: wordy, seconds: 20 },
    { Name: 'Good film', Path: film, seconds: 120 },
  ]);
}
