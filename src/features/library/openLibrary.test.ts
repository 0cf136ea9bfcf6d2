import { expect, it, onTestFinished, vi } from 'vitest';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import type { Item } from '../../../sample/catalogue/Library';
import { createItem } from '../../../sample/library/createItem';
import { SampleClient } from '../../../sample/server/SampleClient';
import { startSample } from '../../../sample/server/startSample';
import { store } from '../../core/host';
import { sendFromTest } from '../../host/http/sendFromTest';
import { requireAccount } from '../../session/accountAtom';
import { createTestAccount } from '../../session/testing/createTestAccount';
import { NO_FILTER } from './LibraryFilter';
import { type OpenLibrary, openLibrary } from './openLibrary';

vi.mock('../../session/accountAtom', () => ({ requireAccount: vi.fn() }));

it('asks for what is in view, and never for what lies beyond the end', async () => {
  const { library, readAsked } = await open('movies', listFilms(250));
  await library.list.refresh();
  library.list.look(0, 30);
  library.list.look(200, 260);
  await expect.poll(() => library.list.getState().items[249]?.name).toBe('Film 249');
  expect(readAsked()).toEqual(['0', '200']);
});

it('finds every title by its name', async () => {
  const { library } = await open('movies', listFilms(420));
  await library.show({ filter: { ...NO_FILTER, name: 'film' } });
  expect(library.list.getState().items.filter(Boolean)).toHaveLength(420);
  expect(store.get(library.countAtom)).toBe(420);
});

it.each([['isPlayed', 'isUnplayed'] as const, ['likes', 'dislikes'] as const])(
  'finds nothing that is %s and %s',
  async (...status) => {
    const { library } = await open('movies', listFilms(1));
    await library.show({ filter: { ...NO_FILTER, status } });
    expect(library.list.getState()).toEqual({ items: [], status: 'loaded' });
    expect(store.get(library.countAtom)).toBe(0);
  },
);

it('shows books beside the folders of the others, and finds them in these', async () => {
  const folder = { ...createTitle('Fairy tales', 'Folder'), IsFolder: true };
  const inside = { ...createTitle('The Tin Compass', 'Book'), ParentId: folder.Id };
  const beside = createTitle('Paper Boats', 'Book');
  const { library } = await open('books', [folder, inside, beside]);
  await library.list.refresh();
  expect(namesIn(library)).toEqual(['Fairy tales', 'Paper Boats']);
  await library.show({ filter: { ...NO_FILTER, status: ['isUnplayed'] } });
  expect(namesIn(library)).toEqual(['Paper Boats', 'The Tin Compass']);
});

it('shows the songs of a library that has no albums', async () => {
  const songs = ['Ebb', 'Flow'].map(name => createTitle(name, 'Audio'));
  expect(await readNames('music', songs)).toEqual(['Ebb', 'Flow']);
  expect(await readNames('music', [createTitle('Tides', 'MusicAlbum'), ...songs])).toEqual(['Tides']);
});

it('shows nothing of a playlist or library that was deleted, or taken away from the user, until it is back', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { library, sample } = await open('movies', listFilms(2));
  await library.list.refresh();
  sample.misbehave({ status: 404 });
  await library.renew();
  expect(namesIn(library)).toEqual([]);
  expect(store.get(library.goneAtom)).toBe('This is no longer on the server');
  sample.misbehave({});
  await library.renew();
  expect(namesIn(library)).toHaveLength(2);
  expect(store.get(library.goneAtom)).toBeUndefined();
});

it('offers the genres of albums', async () => {
  const GenreItems = [{ Name: 'Ambient', Id: 'a'.repeat(32) }];
  const { library } = await open('music', [{ ...createTitle('Tides', 'MusicAlbum'), GenreItems }]);
  await library.list.refresh();
  await library.loadGenres();
  expect(store.get(library.genresAtom)).toMatchObject([{ name: 'Ambient' }]);
});

const createTitle = (Name: string, Type: string) => createItem(Name, { Name, Type, IsFolder: false });
const listFilms = (length: number) =>
  Array.from({ length }, (_, index) => createTitle(`Film ${String(index).padStart(3, '0')}`, 'Movie'));

async function readNames(collectionType: string, items: Item[]) {
  const { library } = await open(collectionType, items);
  await library.list.refresh();
  return namesIn(library);
}

const namesIn = ({ list }: OpenLibrary) => list.getState().items.map(item => item?.name);

/** The page of a library that holds these items, at the top where they name no folder. */
async function open(CollectionType: string, items: Item[]) {
  const view = createItem('View', { Name: 'View', Type: 'CollectionFolder', CollectionType, IsFolder: true });
  const sample = await startSample({
    library: { ...EMPTY_LIBRARY, views: [view], items: items.map(item => ({ ParentId: view.Id, ...item })) },
  });
  onTestFinished(sample.stop);
  const anna = new SampleClient(sample.address);
  await anna.signIn();
  vi.mocked(requireAccount).mockReturnValue(createTestAccount(anna, sendFromTest));
  return {
    sample,
    library: openLibrary(view.Id),
    /** Where the parts began that the page has asked for. */
    readAsked: () =>
      sample.received.flatMap(({ path }) => new URLSearchParams(path.split('?')[1]).get('startIndex') ?? []),
  };
}
