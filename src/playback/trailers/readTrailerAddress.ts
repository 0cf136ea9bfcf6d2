export interface TrailerPlace {
  videoId?: string;
  playlistId?: string;
}

const SITE = /youtube|youtu\.be/;

/** What a trailer's address means on the video site. Nothing: it leads elsewhere. */
export function readTrailerAddress(text: string): TrailerPlace | undefined {
  if (!URL.canParse(text)) return undefined;
  const { protocol, host, pathname, searchParams } = new URL(text);
  if (!['http:', 'https:', 'plugin:'].includes(protocol) || !SITE.test(host)) return undefined;
  const isShort = host.endsWith('youtu.be');
  const [, last] = /^\/(?:embed\/|shorts\/|v\/)?([\w-]{6,})$/.exec(pathname) ?? [];
  const videoId =
    searchParams.get('video_id') ?? searchParams.get('v') ?? (isShort || last !== 'watch' ? last : undefined);
  const playlistId = searchParams.get('list') || undefined;
  return videoId || playlistId ? { videoId, playlistId } : undefined;
}

/** Where a browser shows it. Only web pages may open from here, as addresses come from the server. */
export function pageOfTrailer(text: string): string | undefined {
  if (/^https?:\/\//.test(text) && URL.canParse(text)) return text;
  const { videoId } = readTrailerAddress(text) ?? {};
  return videoId && `https://www.youtube.com/watch?v=${encodeURIComponent(videoId)}`;
}
