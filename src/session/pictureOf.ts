import { findItemImage, type ImageKind, type ItemImage } from '../api/jellyfin/images';
import type { BaseItemDto, BaseItemPerson } from '../api/jellyfin/models';
import { store } from '../core/host';
import { mediaServerAtom } from './accounts';

/** The picture of an item of the current server. Absent: it has none, and the icon of its kind stands in. */
export function pictureOf(item: BaseItemDto | BaseItemPerson, kind: ImageKind = 'primary'): ItemImage | undefined {
  const server = store.get(mediaServerAtom);
  return server && findItemImage(server.address, item, kind);
}
