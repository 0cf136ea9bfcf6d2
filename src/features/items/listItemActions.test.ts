import { expect, it, vi } from 'vitest';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { listItemActions } from './listItemActions';
import type { PlayItemsIntent } from './playItems';

vi.mock('./userData', () => ({ toggleFavourite() {}, togglePlayed() {} }));

const film: BaseItemDto = { id: 'f', type: 'movie', mediaType: 'video' };
const episode: BaseItemDto = {
  id: 'e',
  type: 'episode',
  mediaType: 'video',
  seriesId: 's',
  seasonId: 'se',
  parentIndexNumber: 2,
};
const song: BaseItemDto = { id: 'so', type: 'audio', albumId: 'al', artistItems: [{ id: 'ar' }] };
const begun = { playbackPositionTicks: 123_456_789 };
const FAVOURITE = 'Mark as favorite';
const PLAYED = 'Mark as played';

it.each<[string, BaseItemDto, entries: string[]]>([
  ['a film', film, ['Play', '-', FAVOURITE, PLAYED]],
  ['a begun film', { ...film, userData: begun }, ['Resume', 'Play from the beginning', '-', FAVOURITE, PLAYED]],
  ['a book', { id: 'b', type: 'book' }, ['Read', '-', FAVOURITE, PLAYED]],
  [
    'a begun book',
    { id: 'b', type: 'book', userData: begun },
    ['Resume', 'Start from beginning', '-', FAVOURITE, PLAYED],
  ],
  ['an episode', episode, ['Play', '-', FAVOURITE, PLAYED, '-', 'Go to series', 'Go to season']],
  ['a song', song, ['Play', '-', FAVOURITE, PLAYED, '-', 'Go to album', 'Go to artist']],
  ['an album', { id: 'a', type: 'musicAlbum', isFolder: true }, ['Play', 'Shuffle', '-', FAVOURITE, PLAYED]],
  ['a person', { id: 'p', type: 'person' }, [FAVOURITE]],
  [
    'what is marked',
    { ...film, userData: { isFavorite: true, played: true } },
    ['Play', '-', 'Remove from favorite', 'Mark as unplayed'],
  ],
])('offers for %s what has an effect', (_, item, entries) => {
  expect(open(item).map(entry => (entry === 'line' ? '-' : entry.text()))).toEqual(entries);
});

it('offers nothing to play before there is a player', () => {
  const surroundings = { userData: {}, playItems: undefined, navigateToRoute() {} };
  expect(listItemActions(film, surroundings).map(entry => entry !== 'line' && entry.text())).toEqual([
    FAVOURITE,
    PLAYED,
  ]);
});

it('plays from the place and in the order that was asked for, and leads to the pages around an item', async () => {
  const asked: PlayItemsIntent[] = [];
  const visited: string[] = [];
  for (const item of [
    { ...film, userData: begun },
    { id: 'a', type: 'musicAlbum', isFolder: true } as const,
    episode,
  ]) {
    for (const entry of open(item, asked, visited)) if (entry !== 'line' && 'run' in entry) await entry.run();
  }
  expect(asked.map(({ items, startPositionMs, shuffle }) => [items[0]!.id, startPositionMs, shuffle])).toEqual([
    ['f', 12_345, undefined],
    ['f', 0, undefined],
    ['a', 0, undefined],
    ['a', 0, true],
    ['e', 0, undefined],
  ]);
  expect(visited).toEqual(['/series/s', '/series/s/season/2?season-id=se']);
});

function open(item: BaseItemDto, asked: PlayItemsIntent[] = [], visited: string[] = []) {
  return listItemActions(item, {
    userData: item.userData ?? {},
    playItems: async intent => asked.push(intent) > 0,
    navigateToRoute: location => visited.push(location),
  });
}
