import type { MediaSourceInfo, MediaStream } from '../../api/jellyfin/models';
import { streamsOfType } from '../../api/jellyfin/streams';

/** What another file has in place of this stream, if anything: each file counts its streams in its own way. */
export function findAlike(source: MediaSourceInfo | undefined, wanted: MediaStream): MediaStream | undefined {
  const { type, language, isForced = false, displayTitle, index } = wanted;
  const alike = streamsOfType(source?.mediaStreams, type).filter(
    stream => stream.language === language && (stream.isForced ?? false) === isForced,
  );
  const named = alike.filter(stream => stream.displayTitle === displayTitle);
  const closest = named.length > 0 ? named : alike;
  return closest.find(stream => stream.index === index) ?? closest[0];
}
