import { readFileSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import type { Call } from '../server/Call';
import { createRouter } from '../server/createRouter';
import { Query } from '../server/Query';
import { Refusal } from '../server/Refusal';
import type { Marks, Sample, SampleUser, UserPolicy } from '../server/Sample';
import { catalogueRoutes } from '.';
import type { Item, Library } from './Library';

const FIXTURES = new URL('../../../shared/fixtures/', import.meta.url);

interface Answer {
  Items?: Item[];
  SearchHints?: Item[];
  TotalRecordCount?: number;
}

interface Question {
  about: string;
  ask: string;
  status?: number;
  total?: number;
  ids: string[];
}

const FILMS = 'f137a2dd21bbc1b99aa5c0f6bf02a805';
const questions: Question[] = readJson('cases/queries.json');

describe('a library that a real server has answered for', () => {
  const { ask } = openCatalogue(readCases());
  // Genres don't tell their marks, so the library doesn't have them.
  for (const genre of ['08d31605d366d63a7a924f944b4417f1', '090eac6e9de4fe1fbc194e5b96691277']) {
    ask(`/UserFavoriteItems/${genre}`, 'POST');
  }

  it.each(questions)('$about', question => {
    const answer = ask(question.ask);
    if (question.status) {
      expect(answer).toBe(question.status);
      return;
    }
    const found = listItems(answer).map(({ Id }) => Id);
    if (question.ask.includes('hasSpecialFeature')) {
      // That server never finds any, although a film has one.
      expect(found).toEqual(['6946147b9eeb2b8eee996bcefb4e468e']);
      return;
    }
    expect((answer as Answer).TotalRecordCount).toBe(question.total);
    if (question.about.endsWith('(any order)')) {
      expect(found.toSorted()).toEqual(question.ids.toSorted());
    } else if (question.ask.includes('sortBy=OfficialRating')) {
      expect(found.filter(isRatedRight)).toEqual(question.ids.filter(isRatedRight));
    } else {
      expect(found).toEqual(question.ids);
    }
  });

  it('has the same filters and recommendations', () => {
    const { filters, filters2, recommendations } = readJson('cases/filters.json');
    expect(ask(`/Items/Filters?parentId=${FILMS}&includeItemTypes=Movie`)).toEqual(filters);
    expect(ask(`/Items/Filters2?parentId=${FILMS}&includeItemTypes=Movie&recursive=true`)).toEqual(filters2);
    const categories = ask('/Movies/Recommendations?categoryLimit=9&itemLimit=10') as { Items: Item[] }[];
    const named = categories.map(({ Items, ...category }) => ({ Items: Items.map(({ Name }) => Name), ...category }));
    expect(named).toEqual(recommendations);
  });
});

/** That server sorted these two as if they had no rating, although it told the one they have. */
function isRatedRight(id: string): boolean {
  return !['ee6727bea5f7a6b7b35c31fd412db356', '67a4030b6779d91e3ab20e1ca2b1da44'].includes(id);
}

it.each(['items-movies', 'items-series', 'items-albums', 'items-books', 'items-latest', 'resume', 'instant-mix'])(
  'sends the fields that a real server sends: %s',
  name => {
    const items = ['movie-later', 'movie-two-versions', 'movie-two-parts', 'series', 'album', 'song', 'book'];
    const library = { views: [], artists: [], people: [], genres: [], studios: [], extras: {} };
    const { ask } = openCatalogue({ ...library, items: items.map(item => readJson(`answers/item-${item}.json`)) });
    const { path } = readJson('calls.json').find((call: { name: string }) => call.name === name);
    const recorded = listItems(readJson(`answers/${name}.json`));
    const answered = listItems(ask(path)).map(item => [item, recorded.find(({ Id }) => Id === item.Id)] as const);
    expect(answered).not.toEqual([]);
    for (const [item, expected] of answered) {
      expect(Object.keys(item).sort()).toEqual(Object.keys(expected!).sort());
    }
  },
);

function listItems(answer: unknown): Item[] {
  const { Items, SearchHints } = answer as Answer;
  return Items ?? SearchHints ?? (answer as Item[]);
}

/** The library leaves to the questions what its collection and its playlist hold. */
function readCases(): Library {
  const members = (address: string) => ({ members: questions.find(({ ask }) => ask === address)!.ids });
  return {
    ...readJson('cases/library.json'),
    extras: {
      '7ec97de41dc3424f6a9763fb73c81fb4': members('/Items?parentId=7ec97de41dc3424f6a9763fb73c81fb4'),
      acf12d7f9d13be414e4100707656f97b: members('/Playlists/acf12d7f9d13be414e4100707656f97b/Items'),
    },
  };
}

/** A server without a network, and somebody who asks it. */
function openCatalogue(library: Library, policy: Partial<UserPolicy> = {}) {
  const findRoute = createRouter(catalogueRoutes);
  const noMarks: Marks = { PlaybackPositionTicks: 0, PlayCount: 0, IsFavorite: false, Played: false };
  const marks = new Map(library.items.map(item => [item.Id, { ...noMarks, ...(item.UserData as Partial<Marks>) }]));
  const sample: Partial<Sample> = {
    library,
    playlists: [],
    deletedItems: new Set(),
    marksOf: () => marks,
    changeMarks: (_, id, change) => void marks.set(id, { ...noMarks, ...marks.get(id), ...change }),
    tellAll() {},
  };
  const rights = { EnableAllFolders: true, EnabledFolders: [], EnableContentDeletion: true, ...policy };
  const user: Partial<SampleUser> = { id: 'anna', policy: rights as Partial<UserPolicy> as UserPolicy };

  /** Gives the answer, or the status of a refusal. */
  function ask(address: string, method = 'GET', body?: unknown): unknown {
    const { pathname, searchParams } = new URL(address, 'http://sample');
    try {
      const { handle, path, kinds } = findRoute(method, pathname);
      const query = new Query(searchParams);
      query.check(kinds);
      return handle({ path, query, body, user, sample } as Call);
    } catch (error) {
      if (error instanceof Refusal) return error.status;
      throw error;
    }
  }
  return { ask };
}

function readJson(name: string) {
  return JSON.parse(readFileSync(new URL(name, FIXTURES), 'utf8'));
}
