import { createSortName } from './createSortName';
import type { Item, Library } from './Library';
import type { Named, Title } from './Title';

/** The library, ready to answer questions. Every list in it is in the order of the sort names. */
export interface Catalogue {
  views: Title[];
  /** Everything that lies in a view. */
  titles: Title[];
  people: Title[];
  genres: Title[];
  studios: Title[];
  artists: Title[];
  find(id: string): Title | undefined;
  /** What lies directly in it. */
  childrenOf(id: string): Title[];
  /** All that lies in it, on whatever level. */
  below(id: string): Title[];
  viewOf(title: Title): Title | undefined;
  /** Members of a collection or playlist in their own order. */
  membersOf(id: string): Title[];
  /** The collection that a title is in. */
  collectionOf(title: Title): Title | undefined;
}

/** The kinds that lie directly in a view, by its "CollectionType". */
const CONTENTS: Record<string, string[]> = {
  movies: ['Movie'],
  tvshows: ['Series'],
  music: ['MusicArtist', 'MusicAlbum', 'Audio'],
  books: ['Book', 'AudioBook'],
  boxsets: ['BoxSet'],
  playlists: ['Playlist'],
};

const NOTHING: Title[] = [];

export function createCatalogue(library: Library): Catalogue {
  const { extras } = library;
  const views = sorted(library.views);
  const ownedByOthers = new Set(Object.values(extras).flatMap(({ parts = [], intros = [] }) => [...parts, ...intros]));
  const titles = sorted([...library.artists, ...library.items.filter(({ Id }) => !ownedByOthers.has(Id))]);

  const genres = addNamed(library.genres, titles, 'Genre', title => title.GenreItems);
  const artists = addNamed(library.artists, titles, 'MusicArtist', title => [
    ...(title.ArtistItems ?? []),
    ...(title.AlbumArtists ?? []),
  ]);
  const people = sorted(library.people, ({ Name }) => Name); // "The" is no article of a person
  const studios = sorted(library.studios);
  const byId = new Map(
    [titles.flatMap(listOtherVersions), library.items, people, genres, studios, artists, titles, views]
      .flat()
      .map(title => [title.Id, title as Title]),
  );

  // A view shows the contents of folders that aren't items of their own. Their ids stand for the view.
  const children = new Map<string, Title[]>();
  const below = new Map<string, Title[]>();
  const viewOf = new Map<Title, Title>();
  for (const title of titles) {
    let parent = findParent(title, byId, views);
    if (!parent) continue;
    if (title.ParentId && !byId.has(title.ParentId)) byId.set(title.ParentId, parent);
    add(children, parent.Id, title);
    for (; parent; parent = views.includes(parent) ? undefined : findParent(parent, byId, views)) {
      add(below, parent.Id, title);
      if (views.includes(parent)) viewOf.set(title, parent);
    }
  }

  const collections = new Map<string, Title>();
  for (const [id, { members }] of Object.entries(extras)) {
    const holder = byId.get(id);
    for (const member of members ?? []) if (holder?.Type === 'BoxSet') collections.set(member, holder);
  }

  const membersOf = (id: string) =>
    (extras[id]?.members ?? []).map(member => byId.get(member)).filter(member => member !== undefined);
  const resolve = (id: string) => byId.get(id)?.Id ?? id;
  return {
    views,
    titles,
    people,
    genres,
    studios,
    artists,
    find: id => byId.get(id),
    childrenOf(id) {
      if (!extras[id]?.members) return children.get(resolve(id)) ?? NOTHING;
      const isByDate = byId.get(id)?.DisplayOrder === 'PremiereDate';
      return sorted(membersOf(id), isByDate ? dateOf : sortNameOf);
    },
    below(id) {
      if (!extras[id]?.members) return below.get(resolve(id)) ?? NOTHING;
      return sorted([...new Set(membersOf(id).flatMap(member => [member, ...(below.get(member.Id) ?? NOTHING)]))]);
    },
    viewOf: title => viewOf.get(title),
    membersOf,
    collectionOf: ({ Id }) => collections.get(Id),
  };
}

/** No list has them, but each is an item of its own to whoever knows its id. */
function listOtherVersions(title: Title): Title[] {
  const { Id, MediaSources = [] } = title as { Id: string; MediaSources?: { Id: string }[] };
  return MediaSources.filter(source => source.Id !== Id).map(source => ({
    ...title,
    Id: source.Id,
    MediaSources: [source, ...MediaSources.filter(other => other !== source)],
  }));
}

function findParent(title: Title, byId: Map<string, Title>, views: Title[]): Title | undefined {
  const parent = byId.get(title.ParentId ?? '');
  return parent ?? views.find(({ CollectionType = '' }) => CONTENTS[CollectionType]?.includes(title.Type));
}

/** Those of the library, and those that only the titles name. */
function addNamed(known: Item[], titles: Title[], Type: string, read: (title: Title) => Named[] | undefined): Title[] {
  const all = new Map<string, Title>(known.map(item => [item.Id, item]));
  for (const title of titles) {
    for (const { Id, Name } of read(title) ?? []) {
      if (!all.has(Id)) all.set(Id, createNamed(Id, Name, Type));
    }
  }
  return sorted([...all.values()]);
}

function createNamed(Id: string, Name: string, Type: string): Title {
  const images = { ImageTags: {}, BackdropImageTags: [], ImageBlurHashes: {} };
  return { Name, Id, ChannelId: null, Type, ...images, LocationType: 'FileSystem', MediaType: 'Unknown' };
}

function sorted(items: Item[], nameOf = sortNameOf): Title[] {
  const rows = items.map(item => ({ item, name: nameOf(item) }));
  rows.sort((a, b) => compare(a.name, b.name) || compare(a.item.Id, b.item.Id));
  return rows.map(({ item }) => item);
}

function sortNameOf(item: Title): string {
  return item.SortName ?? createSortName(item.Name);
}

function dateOf({ PremiereDate, ProductionYear }: Title): string {
  return PremiereDate ?? String(ProductionYear ?? '');
}

function compare(a: string, b: string): number {
  return a < b ? -1 : a > b ? 1 : 0;
}

function add(lists: Map<string, Title[]>, key: string, title: Title): void {
  const list = lists.get(key);
  if (list) list.push(title);
  else lists.set(key, [title]);
}
