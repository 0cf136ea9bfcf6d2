import { findItemImage } from '../api/jellyfin/images';
import type { BaseItemDto } from '../api/jellyfin/models';
import { KEPT_WIDTH } from '../common/KEPT_WIDTH';
import { pictureAddress } from '../ui/cards/pictureAddress';

/** Has the host load their pictures, for when there is no server. One after the other: the page wants its own first. */
export async function keepPictures(serverAddress: string, items: readonly BaseItemDto[]): Promise<void> {
  const images = items.flatMap(item => [
    findItemImage(serverAddress, item, 'primary'),
    findItemImage(serverAddress, item, 'thumb'),
  ]);
  for (const url of new Set(images.flatMap(image => image?.url ?? []))) {
    await fetch(pictureAddress(url, KEPT_WIDTH)).catch(() => {}); // it plays without
  }
}
