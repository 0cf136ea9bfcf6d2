/** A file that an item can be played from, as the library tells it. */
export interface MediaSource {
  Id: string;
  Path: string;
  /** One name, or several with commas between. */
  Container: string;
  ETag?: string;
  Size?: number;
  Bitrate?: number;
  RunTimeTicks?: number;
  DefaultAudioStreamIndex?: number;
  MediaStreams: MediaStream[];
  [field: string]: unknown;
}

export interface MediaStream {
  Type: 'Video' | 'Audio' | 'Subtitle' | 'EmbeddedImage' | 'Data' | 'Lyric';
  Index: number;
  Codec?: string;
  /** Lies in a file of its own, at `Path`. */
  IsExternal?: boolean;
  Path?: string;
  Language?: string;
  IsTextSubtitleStream?: boolean;
  BitRate?: number;
  BitDepth?: number;
  Channels?: number;
  SampleRate?: number;
  Width?: number;
  Height?: number;
  Level?: number;
  Profile?: string;
  AverageFrameRate?: number;
  RefFrames?: number;
  IsAnamorphic?: boolean;
  IsInterlaced?: boolean;
  IsAVC?: boolean;
  VideoRangeType?: string;
  CodecTag?: string;
  [field: string]: unknown;
}

export function findStream(source: MediaSource, type: MediaStream['Type'], index?: number): MediaStream | undefined {
  return source.MediaStreams.find(stream => stream.Type === type && (index === undefined || stream.Index === index));
}

/** How ffmpeg names a stream that lies in the film's own file: "s:0" is its first subtitle track. */
export function nameInFile(source: MediaSource, stream: MediaStream): string {
  const alike = source.MediaStreams.filter(other => other.Type === stream.Type && !other.IsExternal);
  return `${stream.Type.charAt(0).toLowerCase()}:${alike.indexOf(stream)}`;
}
