import { beforeEach, expect, it, vi } from 'vitest';
import { createApiClient } from '../../../api/http/createApiClient';
import { requireAccount } from '../../../session/accountAtom';
import { openTitleList } from './openTitleList';
import type { MediaType } from './Title';

vi.mock('../../../session/accountAtom', () => ({ requireAccount: vi.fn() }));
vi.mock('../../../session/trakt/linkTrakt', () => ({ noteFailure: vi.fn() }));

interface Film {
  Name: string;
  ProductionYear: number;
  OriginalTitle?: string;
}

let library: Film[];
let trakt: { title: string; year?: number }[];
const calls: URL[] = [];
const callsOf = (path: string) => calls.filter(({ pathname }) => pathname === path);
const refusals = new Map<string, number>();

beforeEach(() => {
  library = [];
  calls.length = 0;
  refusals.clear();
  const openClient = (answer: (query: URLSearchParams) => unknown) =>
    createApiClient({
      address: 'http://server.example',
      async sendRequest({ url }) {
        const call = new URL(url);
        calls.push(call);
        const status = refusals.get(call.pathname);
        return status ? new Response('', { status }) : Response.json(answer(call.searchParams));
      },
      hooks: [],
      connectTimeoutMs: 1000,
      readTimeoutMs: 1000,
    });
  const server = openClient(query => {
    const years = query.getAll('years').join().split(',').map(Number);
    return { Items: library.filter(film => years.includes(film.ProductionYear)) };
  });
  vi.mocked(requireAccount).mockReturnValue({ server, userId: 'ada' } as never);
  backend = openClient(query => {
    const [page, limit] = [Number(query.get('page')), Number(query.get('limit'))];
    return { data: trakt.slice((page - 1) * limit, page * limit), totalItems: trakt.length };
  });
});
let backend: ReturnType<typeof createApiClient>;

function open(category: 'popular' | 'recommended', mediaType: MediaType = 'movie') {
  const titles = openTitleList(backend, mediaType, category);
  const shown = () => titles.list.getState().items;
  return { ...titles, shown, marked: () => shown().flatMap(title => (title?.inLibrary ? [title.name] : [])) };
}

it('marks what the library has, however long the list, and asks once for each year', async () => {
  trakt = Array.from({ length: 150 }, (_, index) => ({ title: `Film ${index}`, year: 2000 + (index % 30) }));
  library = trakt
    .filter((_, index) => index % 10 === 0)
    .map(({ title, year }) => ({ Name: title, ProductionYear: year! }));
  const { list, shown, marked } = open('popular');
  await list.refresh();
  expect([shown().length, marked().length]).toEqual([150, 6]);
  list.look(60, 149);
  await expect.poll(() => marked().length).toBe(15);
  expect(callsOf('/trakt/movies/popular').map(({ search }) => search)).toEqual(
    [1, 2, 3].map(page => `?page=${page}&limit=60&extended=false`),
  );
  expect(callsOf('/Items')).toHaveLength(1);
});

it.each<[what: string, isMarked: boolean, ...films: Film[]]>([
  ['written another way', true, { Name: 'l’ete  a velm', ProductionYear: 2019 }],
  ['under a translated name', true, { Name: 'Sommer', OriginalTitle: 'L’Été à Velm', ProductionYear: 2019 }],
  ['named after its file', true, { Name: 'L’Été à Velm (2019)', ProductionYear: 2019 }],
  ['of another year', false, { Name: 'L’Été à Velm', ProductionYear: 1984 }],
  ['whose name only begins so', false, { Name: 'L’Été à Velm 2', ProductionYear: 2019 }],
  [
    'there twice',
    false,
    { Name: 'L’Été à Velm', ProductionYear: 2019 },
    { Name: 'L’Été à Velm', ProductionYear: 2019 },
  ],
])('knows a film %s: %s', async (_, isMarked, ...films) => {
  trakt = [{ title: "L'Été à Velm", year: 2019 }, { title: 'Without a year' }];
  library = films;
  const { list, marked } = open('popular');
  await list.refresh();
  expect(marked()).toHaveLength(isMarked ? 1 : 0);
});

it('shows the list where the library can’t be asked, and finds the marks with the next try', async () => {
  trakt = [{ title: 'Fathom Line', year: 2022 }];
  library = [{ Name: 'Fathom Line', ProductionYear: 2022 }];
  refusals.set('/Items', 500);
  const { list, renew, shown, marked } = open('popular');
  await list.refresh();
  expect([shown().length, marked().length]).toEqual([1, 0]);
  refusals.clear();
  await renew();
  expect(marked()).toEqual(['Fathom Line']);
});

it.each([
  [401, 'loaded'],
  [502, 'failed'],
])('takes an answer %i for recommendations as a list that is %s', async (status, look) => {
  refusals.set('/trakt/shows/recommended', status);
  const { list } = open('recommended', 'show');
  await list.refresh();
  expect(list.getState()).toEqual({ items: [], status: look });
});
