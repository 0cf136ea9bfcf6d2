import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { Picture } from '../../../ui/cards';
import { pictureOfEntry } from '../pictureOfEntry';

interface CoverProps {
  entry: QueueEntry;
  /** Only its colours count there. */
  isBehindWords?: boolean;
}

/** Fills its place with the picture of a song, or of its album. */
export function Cover({ entry, isBehindWords }: CoverProps) {
  const picture = pictureOfEntry(entry);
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
