import { createSortName } from '../catalogue/createSortName';
import type { Item } from '../catalogue/Library';
import { makeId } from './makeId';

type OwnFields = Partial<Omit<Item, 'Id'>> & {
  Name: string;
  Type: string;
  IsFolder: boolean;
  Genres?: string[];
  studios?: string[];
};

/**
 * An item with all fields that every item has. Its place in the library makes its id, like
 * "Movies/The Salt Lantern (2024)".
 */
export function createItem(place: string, { studios = [], ...own }: OwnFields): Item {
  const id = makeId(place);
  return {
    Id: id,
    Etag: makeId(JSON.stringify(own)),
    DateCreated: '2026-01-01T12:00:00.0000000Z',
    CanDelete: true,
    CanDownload: !own.IsFolder,
    SortName: createSortName(own.Name),
    ExternalUrls: [],
    EnableMediaSourceDisplay: true,
    ChannelId: null,
    Taglines: [],
    Genres: [],
    PlayAccess: 'Full',
    RemoteTrailers: [],
    ProviderIds: {},
    People: [],
    Studios: studios.map(name => ({ Name: name, Id: makeId(`Studio/${name}`) })),
    GenreItems: (own.Genres ?? []).map(name => ({ Name: name, Id: makeId(`Genre/${name}`) })),
    LocalTrailerCount: 0,
    UserData: {
      PlaybackPositionTicks: 0,
      PlayCount: 0,
      IsFavorite: false,
      Played: false,
      Key: id.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-'),
      ItemId: id,
    },
    SpecialFeatureCount: 0,
    DisplayPreferencesId: makeId(own.Type),
    Tags: [],
    ImageTags: {},
    BackdropImageTags: [],
    ImageBlurHashes: {},
    Chapters: [],
    LocationType: 'FileSystem',
    MediaType: 'Unknown',
    LockedFields: [],
    LockData: false,
    ...own,
  };
}
