import { once } from 'node:events';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { SampleClient } from '../sample/server/SampleClient';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openPage } from './openPage';
import { createLibrary } from './player/createLibrary';
import { findPlayers } from './player/findPlayers';
import { focusControl } from './player/focusControl';
import { makeMedia } from './player/makeMedia';
import { playAll } from './player/playAll';
import { prepareWindow } from './prepareWindow';
import { runApp } from './runApp';
import { seeWindow } from './seeWindow';
import { addServer } from './servers/addServer';
import { openSignedIn } from './servers/openSignedIn';
import { signIn } from './servers/signIn';
import { startTestServer } from './servers/startTestServer';
import { startApp } from './startApp';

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

it('has the same account, language and marks in all windows', async () => {
  const films = '0'.repeat(32);
  const { items, ...rest } = createLibrary([{ Name: 'Film', Path: 'Film.mkv', seconds: 90 }]);
  const view = { Id: films, Name: 'Films', Type: 'CollectionFolder', CollectionType: 'movies' };
  const library = { ...rest, views: [view], items: items.map(item => ({ ...item, ParentId: films })) };
  const server = await startTestServer({ library });
  const app = await startApp();
  const first = await openSignedIn(server.address, {}, app);
  await first.getByRole('link', { name: 'Film', exact: true }).last().press('Enter');
  const button = (name: string) => first.getByRole('article').getByRole('button', { name, exact: true });
  await button('Mark as played').waitFor();
  const second = await openPage();
  await second.goto(app);
  await second.getByRole('link', { name: 'Film', exact: true }).first().waitFor();

  const phone = new SampleClient(server.address, 'phone');
  await phone.signIn();
  await phone.ask(`POST /UserPlayedItems/${items[0]!.Id}`); // the server tells it to the second window only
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

it('gives a film a window of its own, and takes it back however that ends', async () => {
  const { server, page, openFilm, isAlone, press, countPlayers } = await playInWindow();
  const ends: ((film: Page) => Promise<unknown>)[] = [
    film => film.close(),
    film => press(film, 'Close'),
    film => press(film, 'Back to the main window'),
    () => press(page, 'Play in this window'),
    async film => (await film.context().newCDPSession(film)).send('Page.crash'),
  ];
  for (const end of ends) {
    await end(await openFilm()).catch(() => {}); // it may be gone before it answers
    await isAlone();
    await expect.poll(countPlayers).toBe(1);
    await page.getByText(/0[5-9]:\d\d \/ 10:00/).waitFor();
  }
  const starts = server.received.filter(({ path }) => path.endsWith('/Sessions/Playing'));
  expect(starts).toHaveLength(1);
});

it("ends a film's own window when another app stops the film, or plays something else", async () => {
  const { server, page, library, openFilm, isAlone } = await playInWindow();
  await openFilm();
  server.tell('Playstate', { Command: 'Stop' }); // the film's window hears it, as it has spoken last
  await isAlone();
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  await playAll(page, server, library, 300);
  await openFilm();
  server.tell('Play', { ItemIds: [library.items[1]!.Id], PlayCommand: 'PlayNow', StartPositionTicks: 1_000_000_000 });
  await page
    .getByRole('dialog', { name: 'Next film' })
    .getByText(/0[1-4]:\d\d \/ 10:00/)
    .waitFor();
  await isAlone();
});

it('plays a film on in its own window when the main one is loaded anew or closed, and brings it back from there', async () => {
  const { page, openFilm, isAlone, press, countPlayers, process } = await playInWindow();
  const reloaded = await openFilm();
  await seeMoving(reloaded); // it has been let go there
  await page.reload();
  await page.getByRole('button', { name: 'Account' }).waitFor();
  await seeMoving(reloaded);
  await press(reloaded, 'Back to the main window');
  await page.getByRole('dialog').getByText(SHOWN).waitFor();
  await isAlone();
  await expect.poll(countPlayers).toBe(1);

  const left = await openFilm();
  await seeMoving(left);
  await page.close();
  await seeMoving(left);
  const [next] = await Promise.all([left.context().waitForEvent('page'), press(left, 'Back to the main window')]);
  await next.getByRole('dialog').getByText(SHOWN).waitFor();
  await expect.poll(() => next.context().pages()).toEqual([next]);

  const end = once(process, 'exit');
  await next.close();
  await end;
});

/** From the fifth minute on. */
const SHOWN = /0[5-9]:\d\d \/ 10:00/;

async function seeMoving(film: Page) {
  const shown = film.getByText(SHOWN);
  const before = await shown.innerText();
  await expect.poll(() => shown.innerText()).not.toBe(before);
}

/** A film in the app's own window, from its fifth minute on. */
async function playInWindow() {
  const Path = await makeMedia(join(makeTestFolder(), 'Film.mkv'), 'testsrc2=s=320x180:r=10:d=600');
  const library = createLibrary(['Film', 'Next film'].map(Name => ({ Name, Path, seconds: 600 })));
  const server = await startTestServer({ library });
  const app = (await prepareWindow())();
  const page = await seeWindow(app.dataFolder);
  await addServer(page, server.address);
  await signIn(page);
  await playAll(page, server, library, 300);

  const countPlayers = () => findPlayers(app.process.pid!).length;
  const press = async (window: Page, name: string) => {
    await focusControl(window.getByRole('dialog'), window.getByRole('button', { name, exact: true }));
    await window.keyboard.press('Enter');
  };
  const openFilm = async () => {
    const [film] = await Promise.all([page.context().waitForEvent('page'), press(page, 'Window of its own')]);
    await film.getByText(/0[5-9]:\d\d \/ 10:00/).waitFor();
    await film.getByRole('button', { name: 'Next', exact: true, disabled: false }).waitFor();
    await expect.poll(countPlayers).toBe(2);
    return film;
  };
  const isAlone = () => expect.poll(() => page.context().pages()).toEqual([page]);
  return { server, page, library, openFilm, isAlone, press, countPlayers, process: app.process };
}
