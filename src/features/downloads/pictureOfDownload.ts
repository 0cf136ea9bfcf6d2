import { findItemImage, type ImageKind } from '../../api/jellyfin/images';
import type { PictureSource } from '../../ui/cards';
import { pictureOf } from '../items';
import type { StoredItem } from './groupDownloads';

/** Of the server that it came from, which needn't be the one that somebody is signed in to now. */
export function pictureOfDownload(stored: StoredItem, kind: ImageKind, item = stored.item): PictureSource | undefined {
  const [address, path] = stored.pictureUrl?.split('/Items/') ?? [];
  return path ? findItemImage(address!, item, kind) : pictureOf(item, kind);
}
