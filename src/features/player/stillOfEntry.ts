import type { QueueEntry } from '../../playback/queue/QueueEntry';
import { pictureOfEntry } from './pictureOfEntry';

/** For a wide frame. An episode has a picture of its own, which its series' "thumb" would hide. */
export function stillOfEntry(entry: QueueEntry) {
  const { type, imageTags } = entry.item ?? {};
  return pictureOfEntry(entry, type === 'episode' && imageTags?.Primary ? 'primary' : 'thumb');
}
