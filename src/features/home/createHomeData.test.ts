import { expect, it, onTestFinished, vi } from 'vitest';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import type { Item, Library } from '../../../sample/catalogue/Library';
import { createItem } from '../../../sample/library/createItem';
import { SampleClient } from '../../../sample/server/SampleClient';
import { startSample } from '../../../sample/server/startSample';
import { askServer } from '../../host/http/askServer';
import { reachServers } from '../../host/http/reachServers';
import { sendThrough } from '../../host/http/sendThrough';
import { createTestAccount } from '../../session/testing/createTestAccount';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { createHomeData } from './createHomeData';
import type { LoadedSection } from './listHomeSections';

const VIEW = createItem('Films', { Name: 'Films', Type: 'CollectionFolder', CollectionType: 'movies', IsFolder: true });
const LATEST: LoadedSection = { key: 'latest', type: 'latestmedia', title: '', shape: 'portrait', libraryId: VIEW.Id };

it('shows what was there the last time, and keeps its order when what is new comes', async () => {
  const { start, sample } = await open([film(1), film(2)]);
  const first = start();
  await expect.poll(first.names).toEqual(['Film 2', 'Film 1']);

  // It comes back under another date, as after a move to another disk.
  sample.open(libraryOf([film(1, 4), film(2), film(3)]));
  sample.misbehave({ delayMs: 300 });
  const { names, everSeen } = start();
  await expect.poll(names).toHaveLength(3);
  expect(everSeen).toEqual(['', 'Film 2 Film 1', 'Film 2 Film 3 Film 1']);
});

it('is renewed with all that comes and goes, and with changes of what it shows', async () => {
  const { start } = await open([film(1)]);
  const { home, names } = start();
  await expect.poll(names).toEqual(['Film 1']);
  const [shown, other] = [film(1).Id, film(2).Id];
  const changes = [
    { itemsUpdated: [shown] },
    { itemsRemoved: [other] },
    { itemsAdded: [other] },
    { itemsUpdated: [other] },
  ];
  expect(changes.map(home.isConcernedBy)).toEqual([true, true, true, false]);
});

it('asks again for a row that could not be had, and for no other', async () => {
  const { start, sample } = await open([film(1)]);
  sample.misbehave({ status: 500, at: '/Items/Latest' });
  const { home, names } = start();
  await expect.poll(() => home.rowOf(LATEST).getState().status).toBe('failed');
  sample.misbehave({});
  home.retry();
  await expect.poll(names).toEqual(['Film 1']);
  const asked = sample.received.length;
  home.retry();
  await home.renew();
  expect(sample.received).toHaveLength(asked + 1);
});

it('asks for the progress of an album once, when the page is shown again', async () => {
  const { start, sample, anna } = await open([film(1)]);
  const { home } = start();
  const resume = home.rowOf({ key: 'resume', type: 'resume', title: '', shape: 'thumb' });
  const hide = resume.subscribe(() => {});
  await expect.poll(() => resume.getState().status).toBe('loaded');
  hide();
  await anna.ask('POST /Sessions/Playing/Stopped', { ItemId: film(1).Id, PositionTicks: 5e9 });
  const asked = sample.received.length;
  for (let songs = 0; songs < 12; songs++) home.renewProgress(true);
  expect(sample.received).toHaveLength(asked);
  resume.subscribe(() => {});
  await expect.poll(() => resume.getState().value).toHaveLength(1);
  expect(sample.received).toHaveLength(asked + 1);
});

it('has what a film leaves before the page is shown again', async () => {
  const { start, anna } = await open([film(1)]);
  const { home } = start();
  const resume = home.rowOf({ key: 'resume', type: 'resume', title: '', shape: 'thumb' });
  const hide = resume.subscribe(() => {});
  await expect.poll(() => resume.getState().status).toBe('loaded');
  hide();
  home.renewProgress(true); // it plays
  await anna.ask('POST /Sessions/Playing/Stopped', { ItemId: film(1).Id, PositionTicks: 5e9 });
  home.renewProgress(false);
  await expect.poll(() => resume.getState().value).toHaveLength(1);
});

it('asks once a day what it may recommend, after all else and never because of a change', async () => {
  const { start, sample } = await open([film(1)]);
  const readAsked = () => sample.received.map(({ path }) => path.split('?')[0]).slice(1); // it begins with the sign-in
  const home = start().home;
  home.recommendations.subscribe(() => {});
  await expect.poll(readAsked).toEqual(['/Items/Latest', '/Movies/Recommendations']);
  await expect.poll(() => home.recommendations.getState().status).toBe('loaded');
  await home.renew();
  start().home.recommendations.subscribe(() => {});
  await expect.poll(readAsked).toHaveLength(4);
  expect(readAsked().slice(2)).toEqual(['/Items/Latest', '/Items/Latest']);
});

it('recommends something the day after the first film was watched, without a new start', async () => {
  onTestFinished(() => void vi.useRealTimers());
  const GenreItems = [{ Id: 'sea', Name: 'Sea' }];
  const { start, anna } = await open([film(1), film(2)].map(each => ({ ...each, GenreItems })));
  const { home } = start();
  const count = () => home.recommendations.getState().value?.length;
  home.recommendations.subscribe(() => {});
  await expect.poll(count).toBe(0);
  await anna.ask(`POST /UserPlayedItems/${film(1).Id}`);
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 25 * 3_600_000 });
  await home.renew();
  await expect.poll(count).toBe(1);
});

it('features a new album before the landscape of its artist, without the number of its new tracks, and no photo', async () => {
  const artist = { Id: 'a'.repeat(32), Name: 'The Tide Band', Type: 'MusicArtist', BackdropImageTags: ['sea'] };
  const AlbumArtists = [{ Id: artist.Id, Name: artist.Name }];
  const album = { ...film(1), Type: 'MusicAlbum', AlbumArtists, ChildCount: 1 };
  const { start } = await open([album, { ...film(2), Type: 'Photo' }], [artist]);
  const { featured } = start().home;
  featured.subscribe(() => {});
  const shown = { parentBackdropImageTags: ['sea'], childCount: undefined };
  await expect.poll(() => featured.getState().value).toMatchObject([shown]);
});

it('features six titles, however many the server has to be asked for', async () => {
  const { start } = await open([1, 2, 3, 4, 5, 6, 7, 8].map(number => film(number)));
  const { featured } = start().home;
  featured.subscribe(() => {});
  const names = () => featured.getState().value?.map(({ name }) => name);
  await expect.poll(names).toEqual([8, 7, 6, 5, 4, 3].map(number => `Film ${number}`));
});

const film = (number: number, day = number): Item => ({
  ...createItem(`Film ${number}`, { Name: `Film ${number}`, Type: 'Movie', MediaType: 'Video', IsFolder: false }),
  ParentId: VIEW.Id,
  RunTimeTicks: 1e10,
  DateCreated: `2026-01-0${day}T12:00:00.0000000Z`,
});

const libraryOf = (items: Item[], artists: Item[] = []): Library => ({
  ...EMPTY_LIBRARY,
  views: [VIEW],
  items,
  artists,
});

/** A server with these titles, and a device on which the app can start again and again. */
async function open(items: Item[], artists?: Item[]) {
  const sample = await startSample({ library: libraryOf(items, artists) });
  onTestFinished(sample.stop);
  const anna = new SampleClient(sample.address);
  await anna.signIn();
  const account = createTestAccount(anna, sendThrough(reachServers(makeTestFolder(), askServer)));
  const kept = new Map<string, unknown>();
  const preferences = {
    read: (key: string) => kept.get(key) as string,
    store: async (key: string, value: unknown) => void kept.set(key, value),
  };
  return {
    sample,
    anna,
    /** Opens the home page. */
    start() {
      const home = createHomeData(account, preferences);
      const row = home.rowOf(LATEST);
      const names = () => row.getState().value?.map(({ name }) => name) ?? [];
      const everSeen: string[] = [];
      row.subscribe(() => {
        const seen = names().join(' ');
        if (seen !== everSeen.at(-1)) everSeen.push(seen);
      });
      return { home, names, everSeen };
    },
  };
}
