import type { BaseItemKind } from '../../api/jellyfin/models';
import type { CardShape } from '../../ui/cards';

/** The shape of pictures of this kind, where a list doesn't give all its cards the same. */
export function posterShapeForItemKind(kind?: BaseItemKind): CardShape {
  switch (kind) {
    case 'audio':
    case 'folder':
    case 'musicAlbum':
    case 'musicArtist':
    case 'musicGenre':
    case 'photoAlbum':
    case 'playlist':
    case 'video':
      return 'square';
    case 'episode':
    case 'musicVideo':
    case 'studio':
      return 'thumb';
    default:
      return 'portrait';
  }
}
