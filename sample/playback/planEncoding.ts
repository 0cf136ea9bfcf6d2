import type { Query } from '../server/Query';
import { hasName } from './DeviceProfile';
import { AUDIO_ENCODERS, VIDEO_ENCODERS } from './encoders';
import { findStream, type MediaSource, type MediaStream } from './MediaSource';

/** What ffmpeg makes of a file. */
export interface EncodingPlan {
  source: MediaSource;
  video?: {
    stream: MediaStream;
    isCopied: boolean;
    codec: string;
    bitrate?: number;
    width: number;
    height: number;
    framerate?: number;
    /** Drawn into the picture. */
    subtitle?: MediaStream;
  };
  audio?: { stream: MediaStream; isCopied: boolean; codec: string; bitrate?: number; channels?: number };
}

/** Reasons for an encoding that leave no way to carry the picture or the sound over as it is. */
const NEEDS_OTHER_VIDEO = /^(Video(?!CodecNot)|RefFrames|Anamorphic|Interlaced|ContainerBitrate)/;
const NEEDS_OTHER_AUDIO = /^Audio(?!CodecNot)/;

/** The widest picture that still looks clean, by the bits a second that it may take. */
const WIDTHS: [bitrate: number, width: number][] = [
  [700_000, 640],
  [1_500_000, 854],
  [4_000_000, 1280],
  [20_000_000, 1920],
];

/** Reads the address that `addressOfEncoding` has made, or one that a client made up by itself. */
export function planEncoding(source: MediaSource, query: Query): EncodingPlan {
  const reasons = query.words('transcodeReasons');
  const video = findStream(source, 'Video');
  const audio = findStream(source, 'Audio', query.number('audioStreamIndex')) ?? findStream(source, 'Audio');
  return {
    source,
    video: video && planVideo(source, video, reasons, query),
    audio: audio && planAudio(audio, reasons, query, !video),
  };
}

function planVideo(source: MediaSource, stream: MediaStream, reasons: string[], query: Query) {
  const codecs = query.text('videoCodec');
  const bitrate = query.number('videoBitrate');
  const subtitle =
    query.text('subtitleMethod') === 'Encode'
      ? findStream(source, 'Subtitle', query.number('subtitleStreamIndex'))
      : undefined;
  const isCopied =
    !subtitle &&
    hasName(codecs, stream.Codec) &&
    !reasons.some(reason => NEEDS_OTHER_VIDEO.test(reason)) &&
    (stream.BitRate ?? 0) <= (bitrate ?? Infinity);
  const codec = isCopied ? stream.Codec! : choose(codecs, VIDEO_ENCODERS);
  const size = fitSize(stream, isCopied ? Infinity : (bitrate ?? Infinity), query);
  return { stream, isCopied, codec, bitrate, ...size, framerate: query.number('maxFramerate'), subtitle };
}

function planAudio(stream: MediaStream, reasons: string[], query: Query, isAlone: boolean) {
  const codecs = query.text('audioCodec');
  const bitrate = query.number('audioBitrate');
  const channels = query.number('transcodingMaxAudioChannels') ?? query.number('maxAudioChannels');
  const isCopied =
    codecs === 'copy' ||
    (hasName(codecs, stream.Codec) &&
      !reasons.some(reason => NEEDS_OTHER_AUDIO.test(reason)) &&
      (stream.Channels ?? 2) <= (channels ?? Infinity) &&
      (!isAlone || (stream.BitRate ?? 0) <= (bitrate ?? Infinity)));
  const codec = isCopied ? stream.Codec! : choose(codecs, AUDIO_ENCODERS);
  return { stream, isCopied, codec, bitrate, channels };
}

function choose(codecs: string | undefined, encoders: object): string {
  const known = Object.keys(encoders);
  return known.find(codec => hasName(codecs, codec)) ?? known[0]!;
}

function fitSize({ Width = 1280, Height = 720 }: MediaStream, bitrate: number, query: Query) {
  const maxWidth = Math.min(
    query.number('maxWidth') ?? Infinity,
    WIDTHS.find(([most]) => bitrate <= most)?.[1] ?? Infinity,
  );
  const scale = Math.min(1, maxWidth / Width, (query.number('maxHeight') ?? Infinity) / Height);
  if (scale === 1) return { width: Width, height: Height };
  const toEven = (length: number) => Math.round((length * scale) / 2) * 2;
  return { width: toEven(Width), height: toEven(Height) };
}
