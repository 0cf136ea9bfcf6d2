import { texts } from '../../../../l10n';
import type { QueueEntry } from '../../../../playback/queue/QueueEntry';
import { formatClockSeconds } from '../../../../ui/formatClockSeconds';
import { formatDurationInWords } from '../../../../ui/formatDurationInWords';

interface EntryWords {
  title: string;
  subtitle: string;
  /** Of a song, which is known by it. */
  length?: string;
}

/** What the queue says of an entry. Episodes of the series that plays needn't name it. */
export function describeEntry(entry: QueueEntry, playing?: QueueEntry): EntryWords {
  const { title, artist = '', item, durationSeconds, isVideo } = entry;
  if (!isVideo) {
    const artists = item?.artists?.join(', ') || item?.albumArtists?.map(({ name }) => name).join(', ') || artist;
    const hasEnd = durationSeconds > 0; // unlike a station
    return { title, subtitle: artists, length: hasEnd ? formatClockSeconds(Math.trunc(durationSeconds)) : undefined };
  }
  const length = formatDurationInWords(durationSeconds * 1000);
  if (item?.type !== 'episode') return { title, subtitle: length };
  const { name = title, seriesId, seriesName, indexNumber = 0, parentIndexNumber = 0 } = item;
  const more = seriesId === playing?.item?.seriesId ? length : seriesName;
  return {
    title: name,
    subtitle: [texts.seasonEpisodeShort(indexNumber, parentIndexNumber), more].filter(Boolean).join(' - '),
  };
}
