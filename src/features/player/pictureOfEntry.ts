import type { ImageKind } from '../../api/jellyfin/images';
import { store } from '../../core/host';
import type { QueueEntry } from '../../playback/queue/QueueEntry';
import { savedServerAtom } from '../../session/savedServerAtom';
import type { PictureSource } from '../../ui/cards';
import { pictureOf } from '../items';

/** A download may come from another server than the current one, which doesn't have its pictures then. */
export function pictureOfEntry({ item, pictureUrl }: QueueEntry, kind?: ImageKind): PictureSource | undefined {
  const known = pictureUrl === undefined ? undefined : { url: pictureUrl };
  const reference = store.get(savedServerAtom)?.reference;
  const isOfOther = reference !== undefined && item?.serverId !== reference;
  return (!isOfOther && item && pictureOf(item, kind)) || known;
}
