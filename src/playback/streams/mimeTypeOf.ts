export type MediaKind = 'video' | 'audio';

/** Those that aren't called like their container. */
const MIME_TYPES: Record<string, string> = {
  'audio/opus': 'audio/ogg',
  'audio/webma': 'audio/webm',
  'audio/m4a': 'audio/mp4',
  'video/mkv': 'video/x-matroska',
  'video/m4v': 'video/mp4',
  'video/mov': 'video/quicktime',
  'video/mpg': 'video/mpeg',
  'video/flv': 'video/x-flv',
};

export function mimeTypeOf(kind: MediaKind, container: string): string {
  const name = `${kind}/${container.toLowerCase()}`;
  return MIME_TYPES[name] ?? name;
}
