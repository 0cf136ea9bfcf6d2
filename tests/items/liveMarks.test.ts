import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../../sample/catalogue/EMPTY_LIBRARY';
import type { Library } from '../../sample/catalogue/Library';
import { SampleClient } from '../../sample/server/SampleClient';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';

const FILM = '6f1e0c5f8f7e4a1d9a3b5c7d9e1f2a3b';
const FILMS = '0a1b2c3d4e5f60718293a4b5c6d7e8f9';
const TRAILER = 'http://127.0.0.1:9/trailer';
const FILE = {
  Id: FILM,
  MediaStreams: [
    { Type: 'Video' },
    { Type: 'Audio', DisplayTitle: 'Low' },
    { Type: 'Audio', DisplayTitle: 'High' },
  ].map((stream, Index) => ({ ...stream, Index })),
  DefaultAudioStreamIndex: 1,
};
const LIBRARY: Library = {
  ...EMPTY_LIBRARY,
  views: [{ Id: FILMS, Name: 'Films', Type: 'CollectionFolder', CollectionType: 'movies' }],
  items: [
    {
      Id: FILM,
      Name: 'The Long Tide',
      Type: 'Movie',
      MediaType: 'Video',
      ParentId: FILMS,
      RunTimeTicks: 1e9,
      MediaSources: [FILE],
      RemoteTrailers: [{ Url: 'ftp://127.0.0.1/trailer' }, { Url: TRAILER }],
    },
  ],
};

it('shows at once what another app marks, and what it has marked while the connection was lost', async () => {
  const { server, button } = await openFilm();
  const [phone, tv] = [new SampleClient(server.address, 'phone'), new SampleClient(server.address, 'tv')];
  for (const other of [phone, tv]) await other.signIn();

  const marks: [SampleClient, call: string, action: string][] = [
    [phone, 'POST /UserPlayedItems', 'Mark as unplayed'],
    [tv, 'POST /UserFavoriteItems', 'Remove from favorite'],
    [phone, 'DELETE /UserPlayedItems', 'Mark as played'],
    [tv, 'DELETE /UserFavoriteItems', 'Mark as favorite'],
  ];
  const timeMarks = async () => {
    const times: number[] = [];
    for (const [other, call, action] of marks) {
      const start = performance.now();
      await other.ask(`${call}/${FILM}`);
      await button(action).waitFor();
      times.push(performance.now() - start);
    }
    return times.sort((a, b) => b - a)[1];
  };
  // Other programs of the machine can only hold them up, so one good round is enough.
  await expect.poll(timeMarks, { timeout: 100_000 }).toBeLessThan(500);

  server.misbehave({ dropsSockets: true });
  await phone.ask(`POST /UserFavoriteItems/${FILM}`);
  await button('Remove from favorite').waitFor();
});

it('offers to go on where another app has stopped, with the sound that it had, and the trailer', async () => {
  const { server, page, button } = await openFilm();
  await page.getByRole('link', { name: 'The Long Tide' }).last().press('Enter');
  await page.getByRole('article').getByRole('button', { name: 'Play', exact: true }).waitFor();
  await page.getByRole('button', { name: 'Audio: Low' }).waitFor();
  const tv = new SampleClient(server.address, 'tv');
  await tv.signIn();
  const MediaSources = [{ ...FILE, DefaultAudioStreamIndex: 2 }]; // as a server remembers it
  server.open({ ...LIBRARY, items: LIBRARY.items.map(film => ({ ...film, MediaSources })) });
  await tv.ask('POST /Sessions/Playing/Stopped', { ItemId: FILM, PositionTicks: 5e8 });
  await button('Resume').waitFor();
  await page.getByRole('button', { name: 'Audio: High' }).waitFor();

  await button('More ways to play').click();
  const ways = page.getByRole('menu').filter({ visible: true }).getByRole('menuitem');
  expect(await ways.allInnerTexts()).toEqual([
    expect.stringContaining('Play from the beginning'),
    expect.stringContaining('Resume'),
    expect.stringContaining('Trailer'),
  ]);
});

it('says when a mark fails, and shows what the server has', async () => {
  const { server, page, button } = await openFilm();
  server.misbehave({ status: 500, at: '/UserFavoriteItems' });
  await button('Mark as favorite').click();
  await page.getByText('An error happened').first().waitFor();
  await button('Mark as favorite').waitFor();
});

/** The home page, with the pointer on the card of a film. */
async function openFilm() {
  const server = await startTestServer({ library: LIBRARY });
  // A page without scrolling: it would move on under the pointer once the empty rows below have gone.
  const page = await openSignedIn(server.address, { viewport: { width: 1280, height: 1800 } });
  const row = page.getByRole('region', { name: 'Latest Films' }); // no row comes above it later
  await row.getByRole('link', { name: 'The Long Tide' }).last().hover();
  return { server, page, button: (name: string) => page.getByRole('button', { name, exact: true }).last() };
}
