import type { BaseItemDto, BaseItemKind, BaseItemPerson } from '../api/jellyfin/models';
import { locationOf } from './locationOf';
import type { ValuesOf } from './routes';

/**
 * The location of an item's own page. `kind` holds over the item's: a person in a cast has its role there. From a playlist
 * the page plays that one on.
 */
export function buildItemRoute(
  item: BaseItemDto | BaseItemPerson,
  kind?: BaseItemKind,
  playlist?: ValuesOf<'item'>['playlist'],
): string {
  const { id: itemId = '' } = item;
  switch (kind ?? item.type) {
    case 'collectionFolder':
    case 'folder':
    case 'userView':
    case 'playlist':
    case 'photoAlbum':
    case 'channel':
      return locationOf('library', { itemId });
    case 'series':
      return locationOf('series', { itemId });
    case 'season': {
      const { seriesId, indexNumber } = item as BaseItemDto;
      if (!seriesId || indexNumber === undefined) return locationOf('item', { itemId }); // its place isn't known
      return locationOf('season', { parentId: seriesId, seasonNumber: indexNumber, seasonId: itemId });
    }
    case 'person':
      return locationOf('person', { itemId });
    case 'musicArtist':
      return locationOf('artist', { itemId });
    case 'musicAlbum':
      return locationOf('musicAlbum', { itemId });
    case 'genre':
      return locationOf('genre', { itemId, types: ['movie', 'series'] });
    default:
      return locationOf('item', { itemId, playlist });
  }
}
