import type { BaseItemDto, MediaSourceInfo, MediaStream } from '../../api/jellyfin/models';

/** How the server names the texts that it sends as a file, by their codec. */
const SUBTITLE_FILES: Record<string, string> = { ass: 'ass', ssa: 'ssa', vtt: 'vtt', webvtt: 'vtt' };

/** The version of an item that comes when it is downloaded. Its subtitles are in the file, or still on the server. */
export function sourceOfFile({ id = '', mediaSources }: BaseItemDto): MediaSourceInfo | undefined {
  const source = mediaSources?.find(each => each.id === id) ?? mediaSources?.[0];
  const place = (stream: MediaStream): MediaStream => {
    const { index, codec = '', isExternal, isTextSubtitleStream, type } = stream;
    if (type !== 'subtitle') return stream;
    if (!isExternal || !isTextSubtitleStream) return { ...stream, deliveryMethod: 'embed', deliveryUrl: undefined };
    const name = `Stream.${SUBTITLE_FILES[codec] ?? 'srt'}`;
    const deliveryUrl = `/Videos/${id}/${source!.id}/Subtitles/${index}/0/${name}`;
    return { ...stream, deliveryMethod: 'external_', deliveryUrl };
  };
  return source && { ...source, mediaStreams: source.mediaStreams?.map(place) };
}
