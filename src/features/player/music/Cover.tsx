import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { Picture, type PictureSource } from '../../../ui/cards';
import { pictureOf } from '../../items';

interface CoverProps {
  entry: QueueEntry;
  /** Only its colours count there. */
  isBehindWords?: boolean;
}

/** Fills its place with the picture of a song, or of its album. */
export function Cover({ entry, isBehindWords }: CoverProps) {
  const picture = coverOf(entry);
  if (isBehindWords && !picture) return null;
  return (
    <Picture
      picture={picture}
      icon={entry.isVideo ? 'movie' : 'music_note'}
      aspectRatio={1}
      isBehindWords={isBehindWords}
    />
  );
}

export function coverOf({ item, pictureUrl }: QueueEntry): PictureSource | undefined {
  return (item && pictureOf(item)) ?? (pictureUrl === undefined ? undefined : { url: pictureUrl });
}
