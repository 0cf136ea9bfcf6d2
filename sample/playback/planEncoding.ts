import type { Query } from '../server/Query';
import { hasName } from './DeviceProfile';
import { findStream, type MediaSource, type MediaStream, nameInFile } from './MediaSource';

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
    filter: string;
  };
  audio?: { stream: MediaStream; isCopied: boolean; codec: string; bitrate?: number; channels?: number };
}

interface Size {
  width: number;
  height: number;
}

/** The encoders for the codecs that devices ask for, the ones to be preferred first. */
const VIDEO_ENCODERS: Record<string, string[]> = {
  h264: ['libx264', '-preset', 'superfast', '-profile:v', 'high'],
  mpeg4: ['mpeg4'],
  vp9: ['libvpx-vp9', '-deadline', 'realtime', '-cpu-used', '8', '-row-mt', '1'],
  hevc: ['libx265', '-preset', 'ultrafast'],
};
const AUDIO_ENCODERS: Record<string, string> = {
  aac: 'aac',
  mp3: 'libmp3lame',
  opus: 'libopus',
  vorbis: 'libvorbis',
  ac3: 'ac3',
  eac3: 'eac3',
  flac: 'flac',
  alac: 'alac',
  mp2: 'mp2',
};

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
  return { stream, isCopied, codec, bitrate, ...size, filter: planFilter(source, stream, subtitle, size, query) };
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

function fitSize({ Width = 1280, Height = 720 }: MediaStream, bitrate: number, query: Query): Size {
  const maxWidth = Math.min(
    query.number('maxWidth') ?? Infinity,
    WIDTHS.find(([most]) => bitrate <= most)?.[1] ?? Infinity,
  );
  const scale = Math.min(1, maxWidth / Width, (query.number('maxHeight') ?? Infinity) / Height);
  if (scale === 1) return { width: Width, height: Height };
  const toEven = (length: number) => Math.round((length * scale) / 2) * 2;
  return { width: toEven(Width), height: toEven(Height) };
}

function planFilter(
  source: MediaSource,
  video: MediaStream,
  subtitle: MediaStream | undefined,
  { width, height }: Size,
  query: Query,
): string {
  const framerate = query.number('maxFramerate') ?? Infinity;
  const steps = [
    video.IsInterlaced && 'yadif',
    subtitle && !subtitle.IsTextSubtitleStream && drawPictures(source, subtitle),
    // Codecs can't hold half a pixel of colour.
    `scale=${width}:${height}:force_divisible_by=2`,
    subtitle?.IsTextSubtitleStream && drawText(source, subtitle),
    framerate < (video.AverageFrameRate ?? 0) && `fps=${framerate}`,
    'format=yuv420p',
  ];
  return steps.filter(Boolean).join();
}

function drawPictures(source: MediaSource, subtitle: MediaStream): string {
  return `null[film];[0:${nameInFile(source, subtitle)}][film]scale2ref[text][below];[below][text]overlay`;
}

function drawText(source: MediaSource, subtitle: MediaStream): string {
  // Once for the option, once for the chain of filters.
  const file = (subtitle.Path ?? source.Path).replace(/[\\':]/g, '\\$&').replace(/[\\'[\],;]/g, '\\$&');
  return subtitle.IsExternal ? `subtitles=${file}` : `subtitles=${file}:si=${nameInFile(source, subtitle).slice(2)}`;
}

/** For ffmpeg, between its input and its output. */
export function listEncodingArguments({ source, video, audio }: EncodingPlan): string[] {
  return [
    ...(video ? listVideoArguments(source, video) : ['-vn']),
    ...(audio ? ['-map', `0:${nameInFile(source, audio.stream)}`, '-c:a', ...listAudioArguments(audio)] : []),
    ...['-sn', '-dn', '-map_metadata', '-1', '-map_chapters', '-1'],
  ];
}

function listVideoArguments(source: MediaSource, video: NonNullable<EncodingPlan['video']>): string[] {
  const name = `0:${nameInFile(source, video.stream)}`;
  if (video.isCopied) return ['-map', name, '-c:v', 'copy'];
  const rate = video.bitrate ? ['-maxrate', `${video.bitrate}`, '-bufsize', `${video.bitrate * 2}`] : [];
  const filter = ['-filter_complex', `[${name}]${video.filter}[picture]`, '-map', '[picture]'];
  return [...filter, '-fps_mode', 'vfr', '-c:v', ...VIDEO_ENCODERS[video.codec]!, ...rate];
}

function listAudioArguments({ stream, isCopied, codec, bitrate, channels }: NonNullable<EncodingPlan['audio']>) {
  if (isCopied) return ['copy'];
  const most = codec === 'mp3' ? 2 : 8;
  const wanted = Math.min(channels ?? most, stream.Channels ?? 2, most);
  return [AUDIO_ENCODERS[codec]!, '-ac', `${wanted}`, ...(bitrate ? ['-b:a', `${Math.min(bitrate, 320_000)}`] : [])];
}
