import type { BaseItemDto } from '../../api/jellyfin/models';

/** Where the item's trailer can be seen. Addresses come from the server, and only web pages may open from here. */
export function findTrailer({ remoteTrailers = [] }: BaseItemDto): string | undefined {
  return remoteTrailers.map(({ url = '' }) => readTrailerAddress(url)).find(address => address !== undefined);
}

function readTrailerAddress(text: string): string | undefined {
  if (!URL.canParse(text)) return undefined;
  const { protocol, host, searchParams } = new URL(text);
  if (/^https?:$/.test(protocol)) return text;
  // As other programs write it into the files beside a film.
  const video = protocol === 'plugin:' && host === 'plugin.video.youtube' && searchParams.get('video_id');
  return video ? `https://www.youtube.com/watch?v=${encodeURIComponent(video)}` : undefined;
}
