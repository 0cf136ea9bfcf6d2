import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { Picture } from '../../../ui/cards';
import { pictureOf } from '../../items';

interface CoverProps {
  entry: QueueEntry;
  /** Only its colours count there. */
  isBehindWords?: boolean;
}

/** Fills its place with the picture of a song, or of its album. */
export function Cover({ entry: { item, pictureUrl }, isBehindWords }: CoverProps) {
  const picture = (item && pictureOf(item)) ?? (pictureUrl === undefined ? undefined : { url: pictureUrl });
  if (isBehindWords && !picture) return null;
  return <Picture picture={picture} icon="music_note" aspectRatio={1} isBehindWords={isBehindWords} />;
}
