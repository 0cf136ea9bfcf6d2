import type { Sample, SamplePlaylist } from '../server/Sample';
import { type Catalogue, createCatalogue } from './createCatalogue';
import { createSortName } from './createSortName';
import type { Item, Library } from './Library';
import type { Title } from './Title';

const catalogues = new WeakMap<Sample, { library: Library; catalogue: Catalogue }>();

/** The catalogue of a running server, with the playlists that its users have made and without what they deleted. */
export function catalogueOf(sample: Sample): Catalogue {
  const { library } = sample;
  const known = catalogues.get(sample);
  if (known?.library === library) return known.catalogue;
  const catalogue = createCatalogue(changeLibrary(sample));
  catalogues.set(sample, { library, catalogue });
  return catalogue;
}

/** After a change to playlists or deleted items. */
export function renewCatalogue(sample: Sample): void {
  catalogues.delete(sample);
}

function changeLibrary({ library, playlists, deletedItems }: Sample): Library {
  if (playlists.length === 0 && deletedItems.size === 0) return library;
  const changed = new Set([...deletedItems, ...playlists.map(({ id }) => id)]);
  const isLeft = ({ Id }: Item) => !changed.has(Id);
  const members = playlists.map(({ id, entries }) => [
    id,
    { ...library.extras[id], members: entries.map(({ itemId }) => itemId) },
  ]);
  const isCurrent = ({ id }: SamplePlaylist) => !deletedItems.has(id);
  return {
    ...library,
    artists: library.artists.filter(isLeft),
    items: [
      ...library.items.filter(isLeft),
      ...playlists.filter(isCurrent).map(playlist => describePlaylist(playlist, library)),
    ],
    extras: { ...library.extras, ...Object.fromEntries(members) },
  };
}

function describePlaylist({ id, name, mediaType, entries }: SamplePlaylist, library: Library): Item {
  const known = library.items.find(({ Id }) => Id === id);
  const wanted = new Set(entries.map(({ itemId }) => itemId));
  const members = library.items.filter(({ Id }) => wanted.has(Id)) as Title[];
  return {
    Name: name,
    Id: id,
    CanDelete: true,
    CanDownload: false,
    SortName: createSortName(name),
    ChannelId: null,
    Taglines: [],
    Genres: [],
    IsFolder: true,
    ParentId: library.views.find(({ CollectionType }) => CollectionType === 'playlists')?.Id,
    Type: 'Playlist',
    People: [],
    Studios: [],
    GenreItems: [],
    Tags: [],
    ImageTags: {},
    BackdropImageTags: [],
    ImageBlurHashes: {},
    LocationType: 'FileSystem',
    MediaType: mediaType,
    ...known,
    RunTimeTicks: members.reduce((sum, { RunTimeTicks = 0 }) => sum + RunTimeTicks, 0),
    RecursiveItemCount: entries.length,
    ChildCount: entries.length,
  };
}
