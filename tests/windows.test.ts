import { once } from 'node:events';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { SampleClient } from '../sample/server/SampleClient';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openPage } from './openPage';
import { choose } from './player/choose';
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
  const { page, openFilm, beginMove, isAlone, press, countPlayers, host } = await playInWindow();
  const reloaded = await beginMove(); // it waits there, and would for ever
  await page.reload();
  await page.getByRole('button', { name: 'Account' }).waitFor();
  await seeMoving(reloaded);
  await press(reloaded, 'Back to the main window');
  await page.getByRole('dialog').getByText(SHOWN).waitFor();
  await isAlone();
  await expect.poll(countPlayers).toBe(1);

  const left = await openFilm();
  await page.close();
  await seeMoving(left);
  const [next] = await Promise.all([left.context().waitForEvent('page'), press(left, 'Back to the main window')]);
  await next.getByRole('dialog').getByText(SHOWN).waitFor();
  await expect.poll(() => next.context().pages()).toEqual([next]);

  const end = once(host, 'exit');
  await next.close();
  await end;
});

it('keeps sound, queue and place from window to window, also when a player dies', async () => {
  const { server, page, library, openFilm, isAlone, press, host } = await playInWindow();
  const earlier = findPlayers(host.pid!);
  const film = await openFilm();
  const [first, , late] = library.items.map(({ Id }) => Id);
  const readLastSound = (id?: string) => {
    const reports = server.received.filter(({ path }) => path.endsWith('/Playing/Progress'));
    const bodies = reports.map(({ body }) => body as { ItemId: string; AudioStreamIndex?: number });
    return bodies.findLast(({ ItemId }) => ItemId === id)?.AudioStreamIndex;
  };
  await choose(film, 'Audio', 'French');
  server.tell('Play', { ItemIds: [late], PlayCommand: 'PlayNext' }); // the film's window hears it, the main one has the queue
  await expect.poll(() => readLastSound(first)).toBe(2);
  await press(film, 'Next');
  for (const window of [film, page]) await window.getByRole('dialog', { name: 'Late film' }).waitFor();
  await expect.poll(() => readLastSound(late)).toBe(2);

  const players = findPlayers(host.pid!);
  process.kill(players.find(id => !earlier.includes(id))!, 'SIGKILL');
  await expect.poll(() => findPlayers(host.pid!).filter(id => !players.includes(id))).toHaveLength(1); // it plays on
  await seeMoving(film);
  await film.close();
  await isAlone();
  await seeMoving(page);
  await choose(page, 'Audio', 'English');
  await expect.poll(() => readLastSound(late)).toBe(1);
});

/** From the fifth minute on. */
const SHOWN = /0[5-9]:\d\d \/ 10:00/;

async function seeMoving(film: Page) {
  const shown = film.getByText(/\d\d:\d\d \/ 10:00/);
  const before = await shown.innerText();
  await expect.poll(() => shown.innerText()).not.toBe(before);
}

/** A film in the app's own window, from its fifth minute on. */
async function playInWindow() {
  const sounds = ['-f', 'lavfi', '-i', 'sine=d=600', '-map', '0', '-map', '1', '-map', '1', '-preset', 'ultrafast'];
  const Path = await makeMedia(join(makeTestFolder(), 'Film.mkv'), 'testsrc2=s=320x180:r=10:d=600', ...sounds);
  const library = createLibrary(['Film', 'Next film', 'Late film'].map(Name => ({ Name, Path, seconds: 600 })));
  for (const { MediaSources } of library.items) {
    const languages = ['English', 'French'].map((DisplayTitle, index) => ({
      ...{ Index: index + 1, Type: 'Audio', Codec: 'vorbis', Channels: 1 },
      DisplayTitle,
    }));
    (MediaSources as { MediaStreams: object[] }[])[0]!.MediaStreams.push(...languages);
  }
  const server = await startTestServer({ library });
  const app = (await prepareWindow())();
  const page = await seeWindow(app.dataFolder);
  await addServer(page, server.address);
  await signIn(page);
  await playAll(page, server, { ...library, items: library.items.slice(0, 2) }, 300);

  const countPlayers = () => findPlayers(app.process.pid!).length;
  const press = async (window: Page, name: string) => {
    await focusControl(window.getByRole('dialog'), window.getByRole('button', { name, exact: true }));
    await window.keyboard.press('Enter');
  };
  const beginMove = async () => {
    const [film] = await Promise.all([page.context().waitForEvent('page'), press(page, 'Window of its own')]);
    await film.getByText(SHOWN).waitFor();
    return film;
  };
  const openFilm = async () => {
    const film = await beginMove();
    await film.getByRole('button', { name: 'Next', exact: true, disabled: false }).waitFor();
    await page.getByText('Playing in another window').waitFor();
    await expect.poll(countPlayers).toBe(2);
    return film;
  };
  const isAlone = () => expect.poll(() => page.context().pages()).toEqual([page]);
  return { server, page, library, openFilm, beginMove, isAlone, press, countPlayers, host: app.process };
}
