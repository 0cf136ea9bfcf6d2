import type { ItemImage } from '../api/jellyfin/images';
import type { BaseItemDto } from '../api/jellyfin/models';
import { pictureOf } from './pictureOf';

/** Among posters an episode stands with that of its series, as its own picture is a wide one. */
export function posterOf(item: BaseItemDto): ItemImage | undefined {
  const isWide = item.type === 'episode' && item.seriesPrimaryImageTag;
  return pictureOf(isWide ? { ...item, imageTags: {} } : item);
}
