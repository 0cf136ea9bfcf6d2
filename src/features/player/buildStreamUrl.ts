import type { MediaSourceInfo } from '../../api/jellyfin/models';

interface Stream {
  url: string;
  isTranscoded: boolean;
}

/** Where the server has the stream that it has decided on. Nothing: it can't be played. */
export function buildStreamUrl(
  address: string,
  source: MediaSourceInfo,
  kind: 'videos' | 'audio',
  deviceId: string,
): Stream | undefined {
  const { id = '', container = '', eTag, liveStreamId, transcodingUrl } = source;
  if (source.supportsDirectPlay || (source.supportsDirectStream && !transcodingUrl)) {
    const query = new URLSearchParams({ Static: 'true', mediaSourceId: id, deviceId });
    if (eTag) query.set('Tag', eTag);
    if (liveStreamId) query.set('LiveStreamId', liveStreamId);
    const ending = container && `.${encodeURIComponent(container.toLowerCase())}`;
    return { url: `${address}/${kind}/${encodeURIComponent(id)}/stream${ending}?${query}`, isTranscoded: false };
  }
  return source.supportsTranscoding && transcodingUrl
    ? { url: address + transcodingUrl, isTranscoded: true }
    : undefined;
}
