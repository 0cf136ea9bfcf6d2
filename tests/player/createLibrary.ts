import type { Item, Library } from '../../sample/catalogue/Library';

interface MediaFile {
  Name: string;
  Path: string;
  seconds: number;
  isSong?: boolean;
}

/** A library of these files, whose ids are 1, 2, 3 and so on, 32 times each. */
export const createLibrary = (files: readonly MediaFile[]): Library => ({
  ...{ views: [], artists: [], people: [], genres: [], studios: [], extras: {} },
  items: files.map((file, index) => describe(file, String(index + 1).repeat(32))),
});

function describe({ Name, Path, seconds, isSong }: MediaFile, Id: string): Item {
  const RunTimeTicks = seconds * 10_000_000;
  const stream = isSong
    ? { Index: 0, Type: 'Audio', Codec: 'flac', Channels: 1 }
    : { Index: 0, Type: 'Video', Codec: 'h264', Width: 640, Height: 360 };
  const source = { Id, Path, Container: Path.split('.').at(-1)!, RunTimeTicks, MediaStreams: [stream] };
  const kind = isSong ? { Type: 'Audio', MediaType: 'Audio' } : { Type: 'Movie', MediaType: 'Video' };
  return { Id, Name, ...kind, Path, RunTimeTicks, MediaSources: [source] };
}
