import { expect, it } from 'vitest';
import type { Library } from '../../session/session';
import { readHomeSections } from './homeSections';
import { listHomeSections } from './listHomeSections';

const LIBRARIES: Library[] = [
  { id: 'a', name: 'Films', collectionType: 'movies' },
  { id: 'b', name: 'Mixtapes', collectionType: 'playlists' },
  { id: 'c', name: 'Songs', collectionType: 'music' },
  { id: 'd', name: 'All sorts' },
];
const entry = (key: string, enabled: unknown = true) => ({
  description: null,
  name: key,
  key,
  enabled,
  canBeDisabled: true,
  canBeMoved: true,
});
const list = (stored: unknown) => listHomeSections(readHomeSections(stored), LIBRARIES, false);

it('shows the stored order as it is, without what is off or belongs to another version', () => {
  const order = [entry('upnext'), entry('resume', false), entry('fromTheFuture'), entry('librarytiles')];
  expect(list(JSON.stringify(order)).map(({ type }) => type)).toEqual(['upnext', 'libraries']);
});

it('has a row for the latest of each library that gets news', () => {
  expect(list(JSON.stringify([entry('latestmedia')]))).toMatchObject([
    { title: 'Latest Films', shape: 'portrait', libraryId: 'a' },
    { title: 'Latest Songs', shape: 'square', libraryId: 'c' },
    { title: 'Latest All sorts', shape: 'portrait', libraryId: 'd' },
  ]);
});

it.each([
  ['nothing', false],
  ['an empty list', '[]'],
  ['half a text', '[{"key":'],
  ['a wrong type', JSON.stringify([entry('upnext', 'true')])],
])('goes by the usual order where %s is stored', (_, stored) => {
  const usual = ['libraries', 'resume', 'resumeaudio', 'upnext', 'genres', 'latestmedia', 'recommendations'];
  expect([...new Set(list(stored).map(({ type }) => type))]).toEqual(usual);
});
