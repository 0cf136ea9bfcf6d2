import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import type { Library } from '../../sample/catalogue/Library';
import { SampleClient } from '../../sample/server/SampleClient';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { createLibrary } from '../player/createLibrary';
import { findPlayers } from '../player/findPlayers';
import { makeMedia } from '../player/makeMedia';
import { playAll } from '../player/playAll';
import { runApp } from '../runApp';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';
import { startApp } from '../startApp';

it('plays in one window whatever happens in another', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Film.mkv'), 'testsrc2=s=320x180:r=10:d=90');
  const library = createFilms(Path);
  const server = await startTestServer({ library });
  const app = runApp();
  onTestFinished(app.end);
  const first = await openSignedIn(server.address, {}, app.address());
  await playAll(first, server, library, 10);
  const second = await openPage();
  await second.goto(await app.address());
  await second.getByRole('link', { name: 'Film, ' }).last().press('Enter');
  const resume = second.getByRole('article').getByRole('button', { name: 'Resume', exact: true });
  await resume.waitFor();
  const shown = first.getByText(/\d\d:\d\d \/ 01:30/);
  server.tell('Playstate', { Command: 'Seek', SeekPositionTicks: 600_000_000 }); // the second window hears it
  await first.getByText(/01:0\d \/ 01:30/).waitFor();
  await playAll(first, server, library, 20);
  await first.getByText(/00:2\d \/ 01:30/).waitFor();
  expect(await second.locator('[data-area=player], [data-area=miniPlayer]').count()).toBe(0);

  await resume.click();
  await second.getByText(/\d\d:\d\d \/ 01:30/).waitFor();
  expect(findPlayers(app.process.pid!)).toHaveLength(2);

  await second.close();
  await expect.poll(() => findPlayers(app.process.pid!)).toHaveLength(1);
  const before = await shown.innerText();
  await expect.poll(() => shown.innerText()).not.toBe(before);
});

it('has the same account, language and marks in all windows', async () => {
  const library = createFilms('Film.mkv');
  const server = await startTestServer({ library });
  const app = await startApp();
  const first = await openSignedIn(server.address, {}, app);
  await first.getByRole('link', { name: 'Film, ' }).last().press('Enter');
  const button = (name: string) => first.getByRole('article').getByRole('button', { name, exact: true });
  await button('Mark as played').waitFor();
  const second = await openPage();
  await second.goto(app);
  await second.getByRole('link', { name: 'Film, ' }).first().waitFor();

  const phone = new SampleClient(server.address, 'phone');
  await phone.signIn();
  await phone.ask(`POST /UserPlayedItems/${library.items[0]!.Id}`); // the server tells it to the second window only
  await button('Mark as unplayed').waitFor();

  const choose = async (...names: string[]) => {
    await second.getByRole('button', { name: names[0] }).click();
    for (const name of names.slice(1)) await second.getByRole('menuitem', { name }).click();
  };
  await choose('Account', 'Language');
  await second.getByRole('menuitemradio', { name: 'Deutsch' }).click();
  await button('Als nicht gesehen markieren').waitFor();
  await choose('Konto', 'Abmelden');
  await first.getByRole('textbox', { name: 'Benutzername' }).waitFor();
});

function createFilms(Path: string): Library {
  const films = '0'.repeat(32);
  const { items, ...rest } = createLibrary([{ Name: 'Film', Path, seconds: 90 }]);
  const view = { Id: films, Name: 'Films', Type: 'CollectionFolder', CollectionType: 'movies' };
  return { ...rest, views: [view], items: items.map(item => ({ ...item, ParentId: films })) };
}
