import type { MediaSourceInfo } from '../../api/jellyfin/models';
import { type MediaKind, mimeTypeOf } from './mimeTypeOf';
import { placeOnServer } from './placeOnServer';

interface StreamTarget {
  url: string;
  mimeType: string;
  /** Absent: the server converts it. */
  playMethod?: 'directPlay' | 'directStream';
}

/** Where the server has the stream that it has decided on. Nothing: it can't be played. */
export function buildStreamUrl(
  address: string,
  source: MediaSourceInfo,
  kind: MediaKind,
  deviceId: string,
  itemId = source.id,
): StreamTarget | undefined {
  const { id = '', container = '', eTag, liveStreamId, transcodingUrl } = source;
  // With an address for the converted stream, "direct stream" means that only the container is changed on the way.
  if (source.supportsDirectPlay || (source.supportsDirectStream && !transcodingUrl)) {
    const query = new URLSearchParams({ Static: 'true', mediaSourceId: id, deviceId });
    const more = new URLSearchParams({
      ...(eTag && { Tag: eTag }),
      ...(liveStreamId && { LiveStreamId: liveStreamId }),
    });
    const ending = container && `.${encodeURIComponent(container.toLowerCase())}`;
    // Each version of a film is an item of its own, the stream of a channel isn't.
    const ownerId = (liveStreamId ? itemId : id) ?? id;
    const path = `${kind === 'video' ? 'videos' : 'audio'}/${encodeURIComponent(ownerId)}/stream${ending}`;
    return {
      url: `${address}/${path}?${[query, 'ApiKey', more].join('&').replace(/&$/, '')}`,
      mimeType: mimeTypeOf(kind, container),
      playMethod: source.supportsDirectPlay ? 'directPlay' : 'directStream',
    };
  }
  if (!source.supportsTranscoding || !transcodingUrl) return undefined;
  const isHls = source.transcodingSubProtocol === 'hls';
  return {
    url: placeOnServer(address, transcodingUrl),
    mimeType: isHls ? 'application/x-mpegURL' : mimeTypeOf(kind, source.transcodingContainer ?? ''),
  };
}
