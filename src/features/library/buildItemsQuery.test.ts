import { expect, it } from 'vitest';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { buildItemsQuery } from './buildItemsQuery';
import { type LibraryFilter, NO_FILTER } from './LibraryFilter';

const askFor = (library: BaseItemDto, filter: Partial<LibraryFilter> = {}, types?: ('movie' | 'series')[]) => {
  const view = { sortBy: 'sortName', isAscending: true, filter: { ...NO_FILTER, ...filter } } as const;
  const query = buildItemsQuery({ id: 'x', ...library }, view, types);
  return Object.fromEntries(Object.entries(query).filter(([, value]) => value !== undefined));
};
const always = { sortBy: ['sortName'], sortOrder: ['ascending'] };

it.each<[string, BaseItemDto, object]>([
  [
    'films, also in folders',
    { type: 'collectionFolder', collectionType: 'movies' },
    { includeItemTypes: ['movie'], recursive: true },
  ],
  ['books beside their folders', { type: 'collectionFolder', collectionType: 'books' }, {}],
  ['all at the top of home videos', { type: 'collectionFolder', collectionType: 'homevideos' }, {}],
  ['only what lies in a folder itself', { type: 'folder', collectionType: 'movies' }, { includeItemTypes: ['movie'] }],
  ['all of a view that the user has made', { type: 'userView', collectionType: 'playlists' }, { recursive: true }],
  [
    'the channels of television',
    { type: 'userView', collectionType: 'livetv' },
    { parentId: undefined, includeItemTypes: ['tvChannel'], recursive: true },
  ],
])('shows %s', (_, library, expected) => {
  expect(askFor(library)).toEqual({ ...always, parentId: 'x', ...expected });
});

it('shows a genre from all libraries, whatever genres are chosen', () => {
  expect(askFor({ type: 'genre' }, { genres: ['other'] }, ['movie', 'series'])).toEqual({
    ...always,
    includeItemTypes: ['movie', 'series'],
    genreIds: ['x'],
    recursive: true,
  });
});

it('asks only for what is chosen', () => {
  const filter = { name: 'salt', status: ['likes'], features: ['hasTrailer'], qualities: ['is4K', 'dvd'] } as const;
  expect(askFor({ type: 'folder' }, filter)).toEqual({
    ...always,
    parentId: 'x',
    searchTerm: 'salt',
    recursive: true,
    filters: ['likes', 'isNotFolder'],
    hasTrailer: true,
    is4K: true,
    videoTypes: ['dvd'],
  });
});
