/**
 * Knows file endings by their MIME type and, for those that can be written into a stream, by
 * ffmpeg's muxer with its options. Both lookups ignore case.
 */
interface Container {
  mime: string;
  /** What ffmpeg calls it, and what it must know to write it into a stream. */
  muxer?: [name: string, ...options: string[]];
}

/**
 * An ordinary MP4 gets its index when all is written, which needs a way back in the file.
 * Fragments put an empty head first, so that it can go into a pipe.
 */
const FRAGMENTS = ['-movflags', 'frag_keyframe+empty_moov+default_base_moof+delay_moov'];

/** By the ending of the file. */
const CONTAINERS: Record<string, Container> = {
  aac: { mime: 'audio/aac', muxer: ['adts'] },
  avi: { mime: 'video/x-msvideo' },
  cbz: { mime: 'application/vnd.comicbook+zip' },
  epub: { mime: 'application/epub+zip' },
  flac: { mime: 'audio/flac', muxer: ['flac'] },
  flv: { mime: 'video/x-flv' },
  jpg: { mime: 'image/jpeg' },
  m4a: { mime: 'audio/mp4', muxer: ['mp4', ...FRAGMENTS] },
  m4b: { mime: 'audio/mp4' },
  mkv: { mime: 'video/x-matroska', muxer: ['matroska'] },
  mov: { mime: 'video/quicktime' },
  mp3: { mime: 'audio/mpeg', muxer: ['mp3'] },
  mp4: { mime: 'video/mp4', muxer: ['mp4', ...FRAGMENTS] },
  mpeg: { mime: 'video/mpeg' },
  ogg: { mime: 'audio/ogg', muxer: ['ogg'] },
  opus: { mime: 'audio/ogg', muxer: ['ogg'] },
  pdf: { mime: 'application/pdf' },
  png: { mime: 'image/png' },
  ts: { mime: 'video/mp2t', muxer: ['mpegts'] },
  wav: { mime: 'audio/wav', muxer: ['wav'] },
  webm: { mime: 'video/webm', muxer: ['webm'] },
  webp: { mime: 'image/webp' },
};

export function nameMime(ending: string): string {
  // The ending comes without its dot; unknown ones count as plain bytes.
  return CONTAINERS[ending.toLowerCase()]?.mime ?? 'application/octet-stream';
}

export function listMuxerArguments(container: string): string[] | undefined {
  // Undefined both for unknown endings and for those without a muxer, such as "avi".
  const muxer = CONTAINERS[container.toLowerCase()]?.muxer;
  return muxer && ['-f', ...muxer];
}
