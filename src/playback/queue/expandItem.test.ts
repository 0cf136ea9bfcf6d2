import { expect, it, onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import { createItem } from '../../../sample/library/createItem';
import { SampleClient } from '../../../sample/server/SampleClient';
import { startSample } from '../../../sample/server/startSample';
import type { ApiRequest } from '../../api/http/ApiRequest';
import type { ApiClient } from '../../api/http/createApiClient';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { sendFromTest } from '../../host/http/sendFromTest';
import { createTestAccount } from '../../session/testing/createTestAccount';
import { expandItem } from './expandItem';

const ALBUM: BaseItemDto = { id: 'album', type: 'musicAlbum', isFolder: true };
const SERIES: BaseItemDto = { id: 'series', type: 'series', isFolder: true };

it('finds what was meant also where a list is longer than what is asked for at once', async () => {
  const songs = await expandItem(listenTo({}), ALBUM, { startIndex: 170 });
  expect(songs[170]?.id).toBe('170');

  const unseen = await expandItem(listenTo({}), SERIES);
  expect(unseen[0]?.id).toBe('0');
  const halfSeen = await expandItem(listenTo({ nextUp: '170' }), SERIES);
  expect(halfSeen[0]?.id).toBe('170');
  const leftOut = await expandItem(listenTo({ unseen: '220' }), SERIES);
  expect(leftOut[0]?.id).toBe('220');
  const begun = await expandItem(listenTo({ nextUp: '0', begun: '200' }), SERIES);
  expect(begun[0]?.id).toBe('200');
  const season: BaseItemDto = { id: 'season', type: 'season', seriesId: 'series', isFolder: true };
  const begunSeason = await expandItem(listenTo({ nextUp: '0', begun: '200' }), season);
  expect(begunSeason[0]?.id).toBe('200');
});

it('plays a collection in the order of its page, with all that its series hold', async () => {
  const server = openServer(({ path, query }) => {
    if (path === '/Shows/{seriesId}/Episodes') return ['Pilot', 'Finale'].map(film);
    const members = [film('Zero'), { Id: 'Show', Type: 'Series', IsFolder: true }, { Id: 'Cover' }, film('Arc')];
    return query!.recursive ? members.toSorted((a, b) => a.Id.localeCompare(b.Id)) : members;
  });
  const trilogy = { id: 'trilogy', type: 'boxSet', isFolder: true } as const;
  const found = await expandItem(server, trilogy);
  expect(found.map(({ id }) => id)).toEqual(['Zero', 'Pilot', 'Finale', 'Arc']);
  const shuffled = await expandItem(server, trilogy, { shuffle: true });
  expect(shuffled.map(({ id }) => id).toSorted()).toEqual(['Arc', 'Finale', 'Pilot', 'Zero']);
});

it('shuffles also what stands at the end of a long collection', async () => {
  const server = openServer(({ query: { sortBy, limit } = {} }) => {
    const members = Array.from({ length: 300 }, (_, index) => film(String(index)));
    return (String(sortBy) === 'Random' ? members.toReversed() : members).slice(0, Number(limit));
  });
  const shuffled = await expandItem(server, { id: 'finds', type: 'boxSet', isFolder: true }, { shuffle: true });
  expect(shuffled.map(({ id }) => id)).toContain('299');
});

it('plays what all collections hold, which the server finds only in each of them', async () => {
  const set = (Id: string) => ({ Id, Type: 'BoxSet', IsFolder: true });
  const server = openServer(({ query }) => {
    if (query!.parentId === 'collections') return query!.recursive ? [] : [set('Trilogy'), set('Finds')];
    return [film(`Of ${query!.parentId}`)];
  });
  const library = { id: 'collections', type: 'collectionFolder', collectionType: 'boxsets', isFolder: true } as const;
  for (const shuffle of [false, true]) {
    const found = await expandItem(server, library, { shuffle });
    expect(found.map(({ id }) => id).toSorted()).toEqual(['Of Finds', 'Of Trilogy']);
  }
});

it.each([
  ['albums', (Album: string) => ({ Type: 'Audio', MediaType: 'Audio', Album })],
  ['series', (SeriesName: string) => ({ Type: 'Episode', MediaType: 'Video', SeriesName })],
])('plays the %s of a library one after the other', async (_, describePart) => {
  const view = createItem('View', { Name: 'View', Type: 'CollectionFolder', IsFolder: true });
  const names = ['Day 1', 'Day 2', 'Night 1', 'Night 2'];
  const items = names.map(Name => {
    const [work = '', number = ''] = Name.split(' ');
    return createItem(Name, { Name, SortName: number, ParentId: view.Id, IsFolder: false, ...describePart(work) });
  });
  const sample = await startSample({ library: { ...EMPTY_LIBRARY, views: [view], items } });
  onTestFinished(sample.stop);
  const anna = new SampleClient(sample.address);
  await anna.signIn();
  const library = { id: view.Id, type: 'collectionFolder', isFolder: true } as const;
  const found = await expandItem(createTestAccount(anna, sendFromTest), library);
  expect(found.map(({ name }) => name)).toEqual(names);
});

it('plays a playlist as its owner has arranged it', async () => {
  const songs = await expandItem(listenTo({}), { id: 'playlist', type: 'playlist', isFolder: true });
  expect(songs.map(({ id }) => id)).toEqual(['9', '3', '7']);
});

it('goes on with the further files of an audio book, and not with the next book in that folder', async () => {
  const author = createItem('Author', { Name: 'Author', Type: 'Folder', IsFolder: true });
  const book = { Type: 'AudioBook', MediaType: 'Audio', IsFolder: false, ParentId: author.Id };
  const items = ['Copper 1', 'Copper 2', 'Copper 3', 'Salt 1'].map(Name =>
    createItem(Name, { ...book, Name, Album: Name.split(' ')[0] }),
  );
  const sample = await startSample({ library: { ...EMPTY_LIBRARY, items: [author, ...items] } });
  onTestFinished(sample.stop);
  const anna = new SampleClient(sample.address);
  await anna.signIn();
  const found = await expandItem(createTestAccount(anna, sendFromTest), { id: items[1]!.Id, type: 'audioBook' });
  expect(found.map(({ name }) => name)).toEqual(['Copper 2', 'Copper 3']);
});

it('plays an album as its page lists it, and not as a server sorts all that lies in a folder', async () => {
  const server = openServer(({ query }) =>
    (query!.recursive ? ['Zebra', 'extra'] : ['extra', 'Zebra']).map(Id => ({ Id })),
  );
  const songs = await expandItem(server, ALBUM, { startIndex: 1 });
  expect(songs[1]?.id).toBe('Zebra');
});

const film = (Id: string) => ({ Id, Type: 'Movie', MediaType: 'Video' });

/** A user whose albums have 300 songs, and whose series have 300 episodes. */
function listenTo({ nextUp, begun, unseen }: { nextUp?: string; begun?: string; unseen?: string }) {
  const all = Array.from({ length: 300 }, (_, index) => ({ Id: String(index) }));
  return openServer(({ path, query }) => {
    const { startItemId = 0, limit = Infinity, sortBy, filters } = query!;
    if (String(sortBy) === 'DatePlayed') return begun ? [{ Id: begun, UserData: { PlaybackPositionTicks: 9 } }] : [];
    if (String(filters) === 'IsUnplayed')
      return unseen ? [{ Id: 'special', ParentIndexNumber: 0 }, { Id: unseen }] : [];
    const first = Number(startItemId);
    const special: Record<string, typeof all> = {
      '/Shows/NextUp': all.filter(({ Id }) => Id === nextUp),
      '/Playlists/{playlistId}/Items': [{ Id: '9' }, { Id: '3' }, { Id: '7' }],
    };
    return special[path] ?? all.slice(first, first + Number(limit));
  });
}

function openServer(find: (request: ApiRequest) => object[]): Parameters<typeof expandItem>[0] {
  const server: ApiClient = {
    address: 'https://films.example',
    async send(request) {
      const answer = structuredClone({ Items: find(request) });
      return { request, response: new Response(), data: request.read!(answer) };
    },
  };
  return { server, userId: 'anna', deviceId: 'pc', streamHeaders: {}, isAdministrator: false };
}
