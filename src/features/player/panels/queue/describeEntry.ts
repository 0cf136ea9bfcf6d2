import { texts } from '../../../../l10n';
import type { QueueEntry } from '../../../../playback/queue/QueueEntry';
import { formatClockSeconds } from '../../../../ui/formatClockSeconds';

interface EntryWords {
  title: string;
  subtitle: string;
  /** Absent for what has no end, such as a channel. */
  length?: string;
}

/** What the queue says of an entry. Episodes of the series that plays needn't name it. */
export function describeEntry(entry: QueueEntry, playing?: QueueEntry): EntryWords {
  const { title, artist = '', item, durationSeconds } = entry;
  const length = durationSeconds > 0 ? formatClockSeconds(Math.trunc(durationSeconds)) : undefined;
  if (item?.type !== 'episode') {
    const artists = item?.artists?.join(', ') || item?.albumArtists?.map(({ name }) => name).join(', ') || artist;
    return { title, subtitle: entry.isVideo ? '' : artists, length };
  }
  const { name = title, seriesId, seriesName, indexNumber = 0, parentIndexNumber = 0 } = item;
  const isOfOther = seriesId !== playing?.item?.seriesId;
  const place = texts.seasonEpisodeShort(indexNumber, parentIndexNumber);
  return { title: name, subtitle: [isOfOther && seriesName, place].filter(Boolean).join(' - '), length };
}
