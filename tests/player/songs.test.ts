import { join } from 'node:path';
import { expect, it } from 'vitest';
import { SampleClient } from '../../sample/server/SampleClient';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { findAccessFaults } from '../findAccessFaults';
import { openPage } from '../openPage';
import { addServer } from '../servers/addServer';
import { holdAnswers } from '../servers/holdAnswers';
import { openSignedIn } from '../servers/openSignedIn';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';
import { startApp } from '../startApp';
import { createLibrary } from './createLibrary';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

it('lets songs follow each other in the same player, which has the next one before the last ends', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Song.flac'), 'sine=f=440:d=4');
  const names = ['First song', 'Second song', 'Third song'];
  const library = createLibrary(names.map(Name => ({ Name, Path, seconds: 4, isSong: true })));
  const server = await startTestServer({ library });
  const page = await openPage();
  const orders: string[] = [];
  page.on('websocket', socket => {
    if (!socket.url().endsWith('/calls')) return;
    socket.on('framesent', ({ payload }) => void orders.push(JSON.parse(String(payload)).m));
  });
  await page.goto(await startApp());
  await addServer(page, server.address);
  await signIn(page);
  await playAll(page, server, library);
  const player = page.getByRole('region', { name: 'Now playing' });
  await player.getByRole('heading', { name: 'Third song' }).waitFor();
  await player.getByText(/00:0[1-4] \/ 00:04/).waitFor();

  expect(orders.filter(order => order === 'open')).toHaveLength(1);
});

it('plays songs beside the pages, and tells there when one of them fails', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Song.flac'), 'sine=f=440:d=90');
  const library = createLibrary(['First song', 'Second song'].map(Name => ({ Name, Path, seconds: 90, isSong: true })));
  const server = await startTestServer({ library });
  const page = await openSignedIn(server.address, { viewport: { width: 1440, height: 900 } });
  server.misbehave({ status: 500, at: `/${library.items[1]!.Id}/PlaybackInfo` }); // is asked as soon as the first one plays
  await playAll(page, server, library);
  const player = page.getByRole('region', { name: 'Now playing' });
  const press = (name: string) => player.getByRole('button', { name }).first().click();

  await press('Next');
  await player.getByRole('heading', { name: 'Second song' }).waitFor();
  await player.getByText("This item can't be played").waitFor();
  server.misbehave({});
  await press('Retry');
  await player.getByText(/00:0[1-9] \/ 01:30/).waitFor();
  await page.getByRole('button', { name: 'Account Menu' }).click(); // nothing lies over the page
  await page.keyboard.press('Escape');
  const expectNoPlayInMenu = async (place = player) => {
    await place.getByRole('button', { name: 'More' }).first().click();
    await page.getByRole('menuitem', { name: 'Add to playlist' }).waitFor();
    expect(await page.getByRole('menuitem', { name: 'Play', exact: true }).count()).toBe(0); // the queue would go
    await page.keyboard.press('Escape');
  };
  await expectNoPlayInMenu();

  await player.getByRole('heading').click();
  const large = player.filter({ has: page.getByRole('button', { name: 'Minimize' }) });
  await large.getByRole('button', { name: 'Pause' }).waitFor();
  await expectNoPlayInMenu(large);
  await page.keyboard.press(' ');
  await large.getByRole('button', { name: 'Play', exact: true }).waitFor();
  expect(await findAccessFaults(page)).toEqual([]);
  await page.keyboard.press('Escape');
  await press('Stop');
  await player.waitFor({ state: 'hidden' });
  await expect.poll(() => server.received.some(({ path }) => path.endsWith('/Playing/Stopped'))).toBe(true);
});

it('plays a playlist on from the song that was chosen in it, which a press in the queue doesn’t begin again', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Song.flac'), 'sine=f=440:d=90');
  const names = ['First song', 'Second song', 'Third song'];
  const library = createLibrary(names.map(Name => ({ Name, Path, seconds: 90, isSong: true })));
  for (const song of library.items) song.GenreItems = [{ Id: 'e'.repeat(32), Name: 'Folk' }];
  const Playlists = { Id: 'f'.repeat(32), Name: 'Playlists', Type: 'UserView', CollectionType: 'playlists' };
  const server = await startTestServer({ library: { ...library, views: [{ ...Playlists, IsFolder: true }] } });
  const other = new SampleClient(server.address, 'tv');
  await other.signIn();
  await other.ask('POST /Playlists', { Name: 'Evening', Ids: library.items.map(({ Id }) => Id) });
  const page = await openSignedIn(server.address);
  for (const name of ['Playlists', 'Evening', 'Second song']) {
    await page.getByRole('link', { name }).first().press('Enter');
  }
  await page.getByRole('heading', { name: 'Second song' }).waitFor();
  await page.getByRole('button', { name: 'Play', exact: true }).first().click();
  const player = page.getByRole('region', { name: 'Now playing' });
  await player.getByText(/00:0[3-9] \/ 01:30/).waitFor();

  await player.getByRole('heading').click();
  await page.getByRole('button', { name: 'Swipe up here to view queue' }).click();
  const rows = page.getByRole('region', { name: 'Queue' }).getByRole('listitem');
  await rows.nth(2).waitFor();
  expect((await rows.allInnerTexts()).map(text => text.match(/\w+ song/)?.[0])).toEqual(names);
  await rows.nth(1).getByRole('button', { name: 'Second song' }).click();
  await page.waitForTimeout(500); // in which it would have begun again
  expect(await page.getByText(/^00:0[0-2]/).count()).toBe(0);

  await page.getByRole('button', { name: 'Instant mix' }).click();
  await rows.nth(4).waitFor();
  expect(await rows.getByRole('button', { name: 'Second song' }).count()).toBe(1); // the mix goes on from there
});

it('goes on by one song with each press, also while the one before is still on its way', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Song.flac'), 'sine=f=440:d=90');
  const names = ['First song', 'Second song', 'Third song', 'Fourth song'];
  const library = createLibrary(names.map(Name => ({ Name, Path, seconds: 90, isSong: true })));
  const server = await startTestServer({ library });
  const page = await openSignedIn(server.address);
  await playAll(page, server, library);
  const player = page.getByRole('region', { name: 'Now playing' });
  await player.getByText(/00:0[1-9] \/ 01:30/).waitFor();

  const release = holdAnswers(server, '/PlaybackInfo');
  await player.getByRole('button', { name: 'Next' }).click({ clickCount: 3 });
  await player.getByRole('heading', { name: 'Fourth song' }).waitFor();
  release();
  await player.getByText(/00:0[1-9] \/ 01:30/).waitFor();
});
