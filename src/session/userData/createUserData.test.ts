import { atom, createStore } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import type { Library } from '../../../sample/catalogue/Library';
import { SampleClient } from '../../../sample/server/SampleClient';
import { startSample } from '../../../sample/server/startSample';
import { ask } from '../../api/ask';
import { createMediaServerClient } from '../../api/jellyfin/createMediaServerClient';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { askServer } from '../../host/http/askServer';
import { reachServers } from '../../host/http/reachServers';
import { sendThrough } from '../../host/http/sendThrough';
import { makeTestFolder } from '../../storage/makeTestFolder';
import type { Account } from '../Account';
import { createUserData } from './createUserData';

const FILM = '6f1e0c5f8f7e4a1d9a3b5c7d9e1f2a3b';
const [SERIES, SEASON, EPISODE] = ['a', 'b', 'c'].map(digit => digit.repeat(32)) as [string, string, string];
const ANNA = '5be39e1a6d0c4b06a5f9b6a3a1f0c7d1';
const LIBRARY: Library = {
  ...EMPTY_LIBRARY,
  items: [
    { Id: FILM, Name: 'The Long Tide', Type: 'Movie', MediaType: 'Video', RunTimeTicks: 1_000_000_000 },
    { Id: SERIES, Name: 'Harbour Lights', Type: 'Series', IsFolder: true },
    { Id: SEASON, Name: 'Season 1', Type: 'Season', IsFolder: true, ParentId: SERIES, SeriesId: SERIES },
    { Id: EPISODE, Name: 'Low Water', Type: 'Episode', ParentId: SEASON, SeasonId: SEASON, SeriesId: SERIES },
  ],
};

it('shows a mark at once, and keeps what the server makes of it', async () => {
  const { userData, film, elsewhere, shown } = await open();
  const work = userData.togglePlayed(film);
  expect(shown()).toMatchObject([{ played: true }]);
  await work;
  expect(userData.read(film)).toMatchObject({ played: true, playCount: 1 });
  expect(await elsewhere()).toMatchObject({ Played: true });
});

it('ends where the last of several quick presses wants it', async () => {
  const { userData, film, elsewhere, shown } = await open();
  await Promise.all([1, 2, 3].map(() => userData.toggleFavourite(film)));
  expect(shown().map(({ isFavorite }) => isFavorite)).toEqual([true, false, true, true, true, true]);
  expect(await elsewhere()).toMatchObject({ IsFavorite: true });
});

it('goes back to what the server has when a mark fails, and says so', async () => {
  const { userData, film, sample, client, tellFailure } = await open();
  await client.ask(`POST /UserPlayedItems/${FILM}`); // nobody has told this app
  sample.misbehave({ status: 500, at: '/UserFavoriteItems' });
  await userData.toggleFavourite(film);
  expect(tellFailure).toHaveBeenCalledOnce();
  expect(userData.read(film)).toMatchObject({ isFavorite: false, played: true });

  sample.misbehave({ status: 500 });
  await userData.togglePlayed(film);
  expect(userData.read(film)).toMatchObject({ isFavorite: false, played: true });
  await userData.toggleFavourite({ ...film, id: undefined });
  expect(tellFailure).toHaveBeenCalledTimes(3);
});

it('goes back while the server is silent, and takes no old answer for a new one', async () => {
  const { userData, film, sample, tellFailure } = await open();
  sample.misbehave({ status: 500, at: '/UserFavoriteItems' });
  tellFailure.mockImplementation(() => sample.misbehave({ delayMs: 300 }));
  const work = userData.toggleFavourite(film);
  await expect.poll(() => tellFailure).toHaveBeenCalled();
  expect(userData.read(film)).toMatchObject({ isFavorite: false });
  await expect.poll(() => sample.received.at(-1)!.path).toContain(`/Items/${FILM}`);
  sample.misbehave({ status: 500 }); // from the next question on
  userData.learn([{ itemId: FILM, playCount: 9 }]);
  await work;
  expect(userData.read(film)).toMatchObject({ playCount: 9 });
});

it('shows whatever the server has told last: a message, or an item fetched after it', async () => {
  const { userData, film, client, fetchFilm } = await open();
  userData.learn([{ itemId: FILM, playbackPositionTicks: 7 }]);
  expect(userData.read(film)).toMatchObject({ playbackPositionTicks: 7 });
  await client.ask(`POST /UserPlayedItems/${FILM}`);
  expect(userData.read(await fetchFilm())).toMatchObject({ played: true, playbackPositionTicks: 0 });
});

it.each([
  ['series', 'season', SERIES, SEASON],
  ['season without a folder', 'series', SEASON, SERIES],
])('shows a %s as seen with its last episode, though the server tells only of the %s', async (_, __, shown, told) => {
  const { userData, client } = await open();
  await client.ask(`POST /UserPlayedItems/${EPISODE}`);
  userData.learn([
    { itemId: EPISODE, played: true },
    { itemId: told, played: true, unplayedItemCount: 0 },
  ]);
  await expect.poll(() => userData.read({ id: shown })).toMatchObject({ played: true, unplayedItemCount: 0 });
});

it('keeps a heart that the server has, though it tells of the song as it was before', async () => {
  const { userData, film } = await open();
  await userData.toggleFavourite(film);
  userData.learn([{ itemId: FILM, isFavorite: false }]);
  await expect.poll(() => userData.read(film)).toMatchObject({ isFavorite: true });
});

it('keeps the place of a film that gets a heart, though the server takes an earlier one back with that', async () => {
  const { userData, film, sample, client, elsewhere } = await open();
  const play = (PositionTicks: number) =>
    client.ask('POST /Sessions/Playing/Progress', { ItemId: FILM, PositionTicks });
  await play(3e8);
  sample.misbehave({ delayMs: 300, at: '/UserFavoriteItems' });
  const work = userData.toggleFavourite(film);
  await expect.poll(() => sample.received.at(-1)!.path).toContain('/UserFavoriteItems');
  await play(2e8);
  await work;
  expect(userData.read(film)).toMatchObject({ isFavorite: true, playbackPositionTicks: 3e8 });
  expect(await elsewhere()).toMatchObject({ IsFavorite: true, PlaybackPositionTicks: 3e8 });
});

it('shows where a film was left until the server says what it makes of it', async () => {
  const { userData, film, fetchFilm } = await open();
  userData.learn([{ itemId: FILM, isFavorite: true }]);
  let hear = () => {};
  const telling = new Promise<void>(resolve => {
    hear = resolve;
  });
  userData.leaveAt(film, 250_000_000, telling);
  const left = { isFavorite: true, playbackPositionTicks: 250_000_000, playedPercentage: 25 };
  expect(userData.read(film)).toMatchObject(left);
  const before = await fetchFilm();
  userData.learn([{ itemId: FILM, isFavorite: true, playbackPositionTicks: 7 }]); // of how it began
  expect(userData.read(film)).toMatchObject(left);
  hear();
  await telling;
  expect([film, before].map(userData.read)).toMatchObject([left, left]);
  userData.learn([{ itemId: FILM, playbackPositionTicks: 0, played: true }]);
  expect(userData.read(film)).toMatchObject({ playbackPositionTicks: 0 });
});

it('keeps the marks that were stored with a film, also where it is left or marked without the server', async () => {
  const { userData, film, sample } = await open();
  sample.misbehave({ status: 500 });
  const stored = { ...film, userData: { played: true, isFavorite: true } };
  const work = userData.toggleFavourite(stored);
  expect(userData.read(stored)).toMatchObject({ played: true, isFavorite: false });
  await work;
  userData.forget();
  userData.leaveAt(stored, 25e7, Promise.resolve());
  expect(userData.read(stored)).toMatchObject({ played: true, isFavorite: true, playbackPositionTicks: 25e7 });
});

it('marks a film as seen only once the server has heard where it was left', async () => {
  const { userData, film, client, elsewhere } = await open();
  const telling = new Promise(resolve => setTimeout(resolve, 100)).then(() =>
    client.ask('POST /Sessions/Playing/Progress', { ItemId: FILM, PositionTicks: 25e7 }),
  );
  userData.leaveAt(film, 25e7, telling);
  const work = userData.togglePlayed(film);
  expect(userData.read(film)).toMatchObject({ played: true, playbackPositionTicks: 0 });
  await work;
  expect(userData.read(film)).toMatchObject({ played: true, playbackPositionTicks: 0 });
  expect(await elsewhere()).toMatchObject({ Played: true, PlaybackPositionTicks: 0 });
});

it('finds where another device is in a film, but trusts what was just left here', async () => {
  const { userData, film, client } = await open();
  const play = (PositionTicks: number) =>
    client.ask('POST /Sessions/Playing/Progress', { ItemId: FILM, PositionTicks });
  await play(3e8);
  expect(await userData.askMarks(film)).toMatchObject({ playbackPositionTicks: 3e8 });
  userData.leaveAt(film, 4e8, Promise.resolve());
  expect(await userData.askMarks(film)).toMatchObject({ playbackPositionTicks: 4e8 });
});

it('believes no stored answer that is older than what the server has told', async () => {
  const { userData, film, sample, fetchFilm } = await open();
  userData.learn([{ itemId: FILM, isFavorite: true }]);
  sample.misbehave({ status: 500 });
  expect(userData.read(await fetchFilm())).toMatchObject({ isFavorite: true });
  await userData.togglePlayed(film); // fails, and asks what the server has
  expect(userData.read(film)).toMatchObject({ isFavorite: true });
});

it('asks for what is shown after a time without messages, and forgets it with the user', async () => {
  const { userData, film, client, shown } = await open();
  await client.ask(`POST /UserFavoriteItems/${FILM}`);
  await userData.refresh();
  expect(shown()).toMatchObject([{ isFavorite: true }]);
  userData.forget();
  expect(userData.read(film)).toBe(film.userData);
});

/** A film on the screen of one app, and another app of the same user. */
async function open() {
  const sample = await startSample({ library: LIBRARY });
  onTestFinished(sample.stop);
  const client = new SampleClient(sample.address);
  await client.signIn();
  const server = createMediaServerClient({
    address: sample.address,
    sendRequest: sendThrough(reachServers(makeTestFolder(), askServer)),
    owner: 'home anna',
    headers: { Authorization: `MediaBrowser DeviceId="${client.deviceId}", Token="${client.token}"` },
    log: { debug() {}, warning() {} },
    onServerMissing() {},
    onSignedOut() {},
  });
  const store = createStore();
  const account = { server, userId: ANNA, isAdministrator: true, deviceId: client.deviceId, streamHeaders: {} };
  const tellFailure = vi.fn();
  const userData = createUserData({ store, accountAtom: atom<Account | undefined>(account), tellFailure });
  const fetchFilm = async () => (await ask(server, operations.getItem, { itemId: FILM, userId: ANNA })) as BaseItemDto;

  const film = await fetchFilm();
  const shown: ReturnType<typeof userData.read>[] = [];
  userData.watch(film, () => shown.push(userData.read(film)));
  const elsewhere = async () => {
    const answer = await client.ask(`GET /Items/${FILM}?userId=${ANNA}`);
    return ((await answer.json()) as { UserData: unknown }).UserData;
  };
  return { sample, client, userData, film, fetchFilm, tellFailure, elsewhere, shown: () => shown };
}
