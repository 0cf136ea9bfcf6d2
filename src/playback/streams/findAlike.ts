import type { MediaSourceInfo, MediaStream } from '../../api/jellyfin/models';
import { streamsOfType } from '../../api/jellyfin/streams';

/** What tells the streams of one language apart, the weightiest first. The whole title also has what the file marks. */
const MARKS = ['isHearingImpaired', 'title', 'displayTitle', 'index'] as const;

/** What another file has in place of this stream, if anything: each file counts its streams in its own way. */
export function findAlike(source: MediaSourceInfo | undefined, wanted: MediaStream): MediaStream | undefined {
  const { type, language, isForced = false } = wanted;
  const alike = streamsOfType(source?.mediaStreams, type).filter(
    stream => stream.language === language && (stream.isForced ?? false) === isForced,
  );
  const [closest] = MARKS.reduce((left, mark) => {
    const same = left.filter(stream => (stream[mark] ?? false) === (wanted[mark] ?? false));
    return same.length > 0 ? same : left;
  }, alike);
  return closest;
}
