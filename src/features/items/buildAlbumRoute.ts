import type { BaseItemDto } from '../../api/jellyfin/models';
import { buildItemRoute } from '../../pages/buildItemRoute';

/** To the album that a song or a photo belongs to. */
export const buildAlbumRoute = ({ type, albumId }: BaseItemDto): string =>
  buildItemRoute({ id: albumId }, type === 'photo' ? 'photoAlbum' : 'musicAlbum');
