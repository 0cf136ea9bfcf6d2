import { writeFile } from 'node:fs/promises';
import { expect, it } from 'vitest';
import type { Item } from '../sample/catalogue/Library';
import { FILM, makeTestLibrary, OLD_FILM } from '../sample/playback/makeTestLibrary';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openPage } from './openPage';
import { playCard } from './playCard';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';
import { waitForHome } from './servers/waitForHome';

const VIEW: Item = { Id: '1'.repeat(32), Name: 'Movies', Type: 'CollectionFolder', CollectionType: 'movies' };
const NAMES: Record<string, string> = { [FILM]: 'New film', [OLD_FILM]: 'Old film' };

it('plays a film as it is, and leaves its position with the server', async () => {
  const { page, server } = await openFilms();
  await playCard(page, 'Latest Movies', 'New film');
  await page.getByText(/00:(0[2-9]|1\d) \/ 00:20/).waitFor();
  await page.keyboard.press(' ');
  await page.getByRole('dialog').getByRole('button', { name: 'Play', exact: true }).waitFor();
  const [, shown] = /00:(\d\d) \//.exec(await page.getByRole('dialog').innerText())!;
  await page.keyboard.press('Escape');
  await expect.poll(() => reported('Stopped')).toBeDefined();
  const ticks = Number(reported('Stopped')!.PositionTicks);
  expect(Math.floor(ticks / 10_000_000)).toBe(Number(shown));
  expect(server.received.some(({ path }) => path.includes('Static=true'))).toBe(true);

  function reported(what: string) {
    return server.received.findLast(({ path }) => path.endsWith(`/Playing/${what}`))?.body as Record<string, unknown>;
  }
});

it('plays what the server has to encode, and goes on after a file that is none', async () => {
  const { page, server, library } = await openFilms();
  const film = library.items.find(({ Id }) => Id === FILM)!;
  await writeFile(String(film.Path), 'This is no film. '.repeat(1000));
  await playCard(page, 'Latest Movies', 'New film');
  await page.getByText("This item can't be played").waitFor();
  await page.keyboard.press('Escape');

  await playCard(page, 'Latest Movies', 'Old film');
  await page.getByText(/00:0[2-9] \/ 00:2/).waitFor();
  expect(server.received.some(({ path }) => path.includes('.m3u8'))).toBe(true);

  const countEnds = () => server.received.filter(({ path }) => path.includes('/ActiveEncodings')).length;
  const endsBefore = countEnds();
  await page.close();
  await expect.poll(countEnds).toBeGreaterThan(endsBefore);
});

it('plays what another app asks for, from there', async () => {
  const { page, server } = await openFilms();
  const ask = (StartPositionTicks: number) =>
    server.tell('Play', { ItemIds: [FILM], PlayCommand: 'PlayNow', StartPositionTicks });
  const askUntilItPlays = () => {
    ask(100_000_000); // heard once the app has its connection
    return page.getByRole('dialog', { name: 'New film' }).count();
  };
  await expect.poll(askUntilItPlays, { interval: 300, timeout: 20_000 }).toBe(1);
  await page.getByText(/00:1\d \/ 00:20/).waitFor();
  ask(0); // from its beginning
  await page.getByText(/00:0\d \/ 00:20/).waitFor();

  // Whoever only looks at the app in a second window doesn't take the film from the first.
  const second = await openPage();
  await second.goto(page.url());
  await waitForHome(second);
  await page.getByRole('dialog').waitFor({ state: 'detached' }); // at its end
});

async function openFilms() {
  const library = await makeTestLibrary(makeTestFolder());
  const items = library.items
    .filter(({ Id }) => NAMES[Id])
    .map(item => ({ ...item, Name: NAMES[item.Id]!, ParentId: VIEW.Id, MediaType: 'Video' }));
  const server = await startTestServer({ library: { ...library, views: [VIEW], items, extras: {} } });
  const page = await openSignedIn(server.address, { viewport: { width: 1440, height: 900 } });
  return { page, server, library };
}
