import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { BaseItemDto, type BaseItemKind } from '../../api/jellyfin/models';
import { store } from '../../core/host';
import { openSearch } from './openSearch';
import { searchItems } from './searchItems';
import { typedTextAtom } from './typedTextAtom';

vi.mock('./searchItems');

const TITLES = [
  { Name: 'Harbour Lights', Type: 'Series' },
  { Name: 'Harbour Song', Type: 'Audio' },
  { Name: 'Low Tide', Type: 'Movie' },
  { Name: 'Low Tide', Type: 'Series' },
  { Name: 'Marta Quell', Type: 'Person' },
  { Name: 'Marta Quell', Type: 'MusicArtist' },
].map(title => BaseItemDto.read({ ...title }));

beforeEach(() =>
  vi.mocked(searchItems).mockImplementation(async (text, kinds) => {
    const items = TITLES.filter(({ name, type }) => name!.startsWith(text) && kinds.includes(type!));
    return { items, total: items.length };
  }),
);

it.each<[text: string, wanted: BaseItemKind | undefined, kind: BaseItemKind, found: number]>([
  ['Low', undefined, 'movie', 1],
  ['Harbour', undefined, 'series', 1],
  ['Marta', undefined, 'musicArtist', 1],
  ['Nowhere', undefined, 'movie', 0],
  ['Harbour', 'book', 'book', 0],
])('looks for "%s", with %s chosen, among all of kind "%s"', async (text, wanted, kind, found) => {
  const { list, kindAtom, searchFor } = openSearch(text);
  if (wanted) searchFor(wanted);
  else void list.refresh();
  await expect.poll(() => list.getState().status).toBe('loaded');
  expect([store.get(kindAtom), list.getState().items.length]).toEqual([kind, found]);
});

it('keeps the kind that was chosen for other words too, unless it has nothing for them', async () => {
  const { list, kindAtom, searchFor, follow } = openSearch('Harbour');
  onTestFinished(follow());
  searchFor('series');
  for (const [text, kind] of [
    ['Low', 'series'],
    ['Marta', 'musicArtist'],
    ['Low', 'series'],
  ] as const) {
    store.set(typedTextAtom, { text, isFinished: true });
    await expect.poll(() => list.getState().items[0]?.name).toContain(text);
    expect(store.get(kindAtom)).toBe(kind);
  }
});
