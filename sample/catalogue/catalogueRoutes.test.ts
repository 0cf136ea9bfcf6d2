import { beforeAll, describe, expect, it } from 'vitest';
import { readRecorded } from '../recorded/readRecorded';
import type { Call } from '../server/Call';
import { createRouter } from '../server/createRouter';
import { Query } from '../server/Query';
import { Refusal } from '../server/Refusal';
import type { Marks, Sample, UserPolicy } from '../server/Sample';
import { catalogueRoutes } from '.';
import type { Item, Library } from './Library';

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
const SHOWS = 'a656b907eb3a73532e40e44b968d0225';
const questions: Question[] = readRecorded('cases/queries.json');

describe('a library that a real server has answered for', () => {
  let ask: ReturnType<ReturnType<typeof openCatalogue>['signIn']>;
  beforeAll(() => {
    ask = openCatalogue(readCases()).signIn('anna');
    // Genres don't tell their marks, so the library doesn't have them.
    for (const genre of ['08d31605d366d63a7a924f944b4417f1', '090eac6e9de4fe1fbc194e5b96691277']) {
      ask(`/UserFavoriteItems/${genre}`, 'POST');
    }
  });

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
    const { filters, filters2, recommendations } = readRecorded('cases/filters.json');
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

describe('titles that were recorded in full', () => {
  const repeat = (name: string) => {
    const titles = ['movie-later', 'movie-two-versions', 'movie-two-parts', 'series', 'album', 'song', 'book'];
    const items: Item[] = titles.map(title => readRecorded(`answers/item-${title}.json`));
    const names = { views: [], artists: [], people: [], genres: [], studios: [] };
    const ask = openCatalogue({ ...names, items, extras: {} }).signIn('anna');
    const calls: { name: string; path: string }[] = readRecorded('calls.json');
    return {
      recorded: readRecorded(`answers/${name}.json`),
      answer: ask(calls.find(call => call.name === name)!.path),
    };
  };

  it.each(['items-movies', 'items-series', 'items-albums', 'items-books', 'items-latest', 'resume', 'instant-mix'])(
    'are told with the same fields: %s',
    name => {
      const { recorded, answer } = repeat(name);
      expect(listItems(answer)).not.toEqual([]);
      for (const item of listItems(answer)) {
        const expected = listItems(recorded).find(({ Id }) => Id === item.Id)!;
        expect(Object.keys(item).sort()).toEqual(Object.keys(expected).sort());
      }
    },
  );

  it('have the same languages to choose from', () => {
    const { recorded, answer } = repeat('items-filters2');
    // Those of the sound are told there by another code for German than its streams have.
    const { Genres, SubtitleLanguages } = recorded;
    expect(answer).toMatchObject({ Genres, SubtitleLanguages });
  });
});

it('marks a series with its episodes', () => {
  const ask = openCatalogue(readCases()).signIn('anna');
  const harbourLights = '297d16c1744a77def865196e60eb951c';
  expect(ask(`/UserPlayedItems/${harbourLights}`, 'POST')).toMatchObject({ Played: true, UnplayedItemCount: 0 });
  expect(ask(`/Shows/NextUp?seriesId=${harbourLights}`)).toMatchObject({ Items: [] });

  const lastEpisode = '7ffea0b47e4cc9ebb921d5c9fc9192db';
  expect(ask(`/UserPlayedItems/${lastEpisode}`, 'DELETE')).toMatchObject({ Played: false, PlayCount: 0 });
  expect(ask(`/Shows/NextUp?seriesId=${harbourLights}`)).toMatchObject({ Items: [{ Id: lastEpisode }] });
  expect(ask(`/Items/${harbourLights}`)).toMatchObject({ UserData: { Played: false, UnplayedItemCount: 1 } });
});

it('hides from a child what lies in other libraries or is made for older ones', () => {
  const { signIn } = openCatalogue(readCases());
  const ask = signIn('mia', { EnableAllFolders: false, EnabledFolders: [FILMS], MaxParentalRating: 10 });
  expect(namesOf(ask('/UserViews'))).toEqual(['Movies', 'Playlists']);
  expect(namesOf(ask('/Items?recursive=true&includeItemTypes=Movie&includeItemTypes=Series'))).toEqual([
    'Last Episode',
    'Deep Water 3D',
    "O'Hara's Bridge",
    'An Ordinary Comet',
    'A Quiet Harbour',
    'The The',
    'Zebra & Co.',
  ]);
  expect(ask(`/Items?parentId=${SHOWS}`)).toBe(404);
  const [signal, zebra] = ['dbf628e6d1735e2bc1d7de3b1e133710', '67a4030b6779d91e3ab20e1ca2b1da44'];
  expect([ask(`/Items/${signal}`), ask(`/Items/${signal}`, 'DELETE'), ask(`/Items/${zebra}`, 'DELETE')]).toEqual([
    404, 404, 403,
  ]);
});

it('keeps the playlists of each user', () => {
  const { signIn } = openCatalogue(readCases());
  const ask = signIn('anna');
  const [cellar, salt] = ['6bc015c1c94e43836e9a29751aa530ab', 'bb0ae8ad359e6b5c98a092e31b3156fc'];
  const { Id } = ask('/Playlists', 'POST', { Name: 'Long Drive', Ids: [cellar] }) as Item;
  ask(`/Playlists/${Id}/Items?ids=${salt}&position=1`, 'POST');
  const items = listItems(ask(`/Playlists/${Id}/Items`));
  expect(namesOf({ Items: items })).toEqual([
    'Cellar 1-1',
    'Salt',
    'Cellar 1-2',
    'Cellar 1-3',
    'Cellar 2-1',
    'Cellar 2-2',
  ]);
  ask(`/Playlists/${Id}/Items?entryIds=${items[0]!.PlaylistItemId}&entryIds=${items[2]!.PlaylistItemId}`, 'DELETE');
  expect(ask(`/Playlists/${Id}/Items`)).toMatchObject({ Items: [{ Name: 'Salt' }, {}, {}, {}], TotalRecordCount: 4 });

  const listPlaylists = '/Items?includeItemTypes=Playlist&recursive=true';
  expect(namesOf(ask(listPlaylists))).toEqual(['Evening', 'Long Drive']);
  expect(namesOf(signIn('ben')(listPlaylists))).toEqual(['Evening']);
  ask(`/Items/${Id}`, 'DELETE');
  expect(namesOf(ask(listPlaylists))).toEqual(['Evening']);
  expect(ask(`/Items/${salt}`)).toMatchObject({ Name: 'Salt' });
});

it('forgets a series that is deleted, with its episodes', () => {
  const ask = openCatalogue(readCases()).signIn('anna');
  expect(ask('/Items/7ba0e3bb62f3603c17f5d232cec3f0d6', 'DELETE')).toBeUndefined();
  expect(ask('/Items/c6bcc446193965b029d9616cba74c8dd')).toBe(404);
  expect(namesOf(ask('/UserItems/Resume'))).toEqual(['The Salt Lantern', '10 Days']);
});

function namesOf(answer: unknown): string[] {
  return listItems(answer).map(({ Name }) => Name);
}

function listItems(answer: unknown): Item[] {
  const { Items, SearchHints } = answer as Answer;
  return Items ?? SearchHints ?? (answer as Item[]);
}

/** The library leaves to the questions what its collection and its playlist hold. */
function readCases(): Library {
  const members = (address: string) => ({ members: questions.find(({ ask }) => ask === address)!.ids });
  return {
    ...readRecorded('cases/library.json'),
    extras: {
      '7ec97de41dc3424f6a9763fb73c81fb4': members('/Items?parentId=7ec97de41dc3424f6a9763fb73c81fb4'),
      acf12d7f9d13be414e4100707656f97b: members('/Playlists/acf12d7f9d13be414e4100707656f97b/Items'),
    },
  };
}

/** A server without a network. */
function openCatalogue(library: Library) {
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

  /** Gives back how to ask: for the answer, or the status of a refusal. */
  function signIn(id: string, rights?: Partial<UserPolicy>) {
    const policy = { EnableAllFolders: true, EnabledFolders: [], EnableContentDeletion: !rights, ...rights };
    return (address: string, method = 'GET', body?: unknown): unknown => {
      const { pathname, searchParams } = new URL(address, 'http://sample');
      try {
        const { handle, path, kinds } = findRoute(method, pathname);
        const query = new Query(searchParams);
        query.check(kinds);
        return handle({ path, query, body, user: { id, policy }, sample } as unknown as Call);
      } catch (error) {
        if (error instanceof Refusal) return error.status;
        throw error;
      }
    };
  }
  return { signIn };
}
