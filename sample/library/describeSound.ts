import { describeMedia, type MediaSource } from './describeMedia';
import type { Workshop } from './Workshop';

/** What the server says about a file that is only heard. */
export async function describeSound(workshop: Workshop, path: string, id: string): Promise<MediaSource> {
  const source = await describeMedia(workshop, path, { id });
  const MediaStreams = source.MediaStreams.map(stream =>
    // These two don't tell how dense they are, so the whole file does.
    ['flac', 'opus'].includes(String(stream.Codec)) ? { ...stream, BitRate: source.Bitrate } : stream,
  );
  return { ...source, MediaStreams };
}
