import { readFile, stat, writeFile } from 'node:fs/promises';
import { basename, extname } from 'node:path';
import { makeId } from './makeId';
import { runProgram } from './runProgram';
import type { Workshop } from './Workshop';

export interface ExternalSubtitle {
  path: string;
  language: string;
  isForced?: boolean;
  isHearingImpaired?: boolean;
}

type Stream = Record<string, unknown> & { Type: string; Index: number };

export type MediaSource = Record<string, unknown> & {
  Id: string;
  Path: string;
  Container: string;
  Size: number;
  RunTimeTicks: number;
  Bitrate: number;
  MediaStreams: Stream[];
};

/** What the server says about a media file, from what ffprobe says about it. */
export async function describeMedia(
  workshop: Workshop,
  path: string,
  { id, name, subtitles = [] }: { id: string; name?: string; subtitles?: ExternalSubtitle[] },
): Promise<MediaSource> {
  const { streams, format } = await probeMedia(workshop, path);
  const external = subtitles.map(describeExternalSubtitle);
  const audio = streams.filter(stream => stream.codec_type === 'audio');
  const audioBitRate = audio.reduce((sum, stream) => sum + bitRateOf(stream)!, 0);
  const inside = streams
    .filter(({ codec_type }) => ['video', 'audio', 'subtitle'].includes(codec_type))
    .map(stream => describeStream(stream, Number(format.bit_rate) - audioBitRate));
  const MediaStreams = [...external, ...inside].map((stream, Index) => ({ ...stream, Index })) as Stream[];

  const isVideo = MediaStreams.some(({ Type }) => Type === 'Video');
  const ofType = (type: string) => MediaStreams.filter(({ Type }) => Type === type);
  const defaultAudio = ofType('Audio').find(({ IsDefault }) => IsDefault) ?? ofType('Audio')[0];
  const defaultSubtitle = ofType('Subtitle').find(
    ({ IsDefault, IsExternal, IsForced, Language }) => IsDefault || (IsExternal && !IsForced && Language === 'eng'),
  );
  return {
    Protocol: 'File',
    Id: id,
    Path: path,
    Type: 'Default',
    Container: containerOf(path),
    Size: (await stat(path)).size,
    Name: name ?? basename(path, extname(path)),
    IsRemote: false,
    ETag: makeId(`${id} ${format.size}`),
    RunTimeTicks: Math.round(Number(format.duration) * 1000) * 10_000,
    ReadAtNativeFramerate: false,
    IgnoreDts: false,
    IgnoreIndex: false,
    GenPtsInput: false,
    SupportsTranscoding: true,
    SupportsDirectStream: true,
    SupportsDirectPlay: true,
    IsInfiniteStream: false,
    UseMostCompatibleTranscodingProfile: false,
    RequiresOpening: false,
    RequiresClosing: false,
    RequiresLooping: false,
    SupportsProbing: true,
    ...(isVideo && { VideoType: 'VideoFile' }),
    MediaStreams,
    MediaAttachments: [],
    Formats: [],
    Bitrate: Number(format.bit_rate),
    RequiredHttpHeaders: {},
    TranscodingSubProtocol: 'http',
    ...(defaultAudio && { DefaultAudioStreamIndex: defaultAudio.Index }),
    ...(defaultSubtitle && { DefaultSubtitleStreamIndex: defaultSubtitle.Index }),
    HasSegments: false,
  };
}

/** The chapters that a file names, as the server tells them. */
export async function listChapters(workshop: Workshop, path: string) {
  const { chapters } = await probeMedia(workshop, path);
  return chapters.map(({ start_time, tags }, index) => ({
    StartPositionTicks: Math.round(Number(start_time) * 1000) * 10_000,
    Name: tags?.title ?? `Chapter ${index + 1}`,
  }));
}

async function probeMedia(workshop: Workshop, path: string): Promise<Probe> {
  const report = await workshop.keep('probe.json', path, async file => {
    const wanted = ['-show_format', '-show_streams', '-show_chapters', '-of', 'json'];
    await writeFile(file, await runProgram('ffprobe', ['-v', 'error', ...wanted, path]));
  });
  return JSON.parse(await readFile(report, 'utf8'));
}

interface Probe {
  format: { duration: string; size: string; bit_rate: string };
  streams: ProbedStream[];
  chapters: { start_time: string; tags?: { title?: string } }[];
}

interface ProbedStream {
  codec_type: string;
  codec_name: string;
  profile?: string;
  level?: number;
  refs?: number;
  time_base: string;
  bit_rate?: string;
  bits_per_raw_sample?: string;
  pix_fmt?: string;
  is_avc?: string;
  nal_length_size?: string;
  field_order?: string;
  width?: number;
  height?: number;
  display_aspect_ratio?: string;
  avg_frame_rate?: string;
  r_frame_rate?: string;
  color_transfer?: string;
  color_space?: string;
  color_primaries?: string;
  color_range?: string;
  channels?: number;
  channel_layout?: string;
  sample_rate?: string;
  tags?: Record<string, string>;
  disposition: Record<string, number>;
}

function containerOf(path: string): string {
  const ending = extname(path).slice(1).toLowerCase();
  return { m2ts: 'ts', mpg: 'mpeg', m4v: 'mp4', m4b: 'm4a', ogv: 'ogg', opus: 'ogg' }[ending] ?? ending;
}

function describeStream(stream: ProbedStream, videoBitRate: number) {
  const { tags = {}, disposition } = stream;
  const common = {
    TimeBase: stream.time_base,
    ...(tags.title && { Title: tags.title }),
    ...(tags.language && tags.language !== 'und' && { Language: toTerminological(tags.language) }),
    IsInterlaced: false,
    IsDefault: disposition.default === 1,
    IsForced: disposition.forced === 1,
    IsHearingImpaired: disposition.hearing_impaired === 1,
    IsOriginal: disposition.original === 1,
    IsExternal: false,
  };
  if (disposition.attached_pic) return describeCover(stream, common);
  if (stream.codec_type === 'video') return describeVideo(stream, common, videoBitRate);
  if (stream.codec_type === 'audio') return describeAudio(stream, common);
  return describeSubtitle(stream.codec_name, common);
}

function describeCover({ codec_name, width, height, pix_fmt }: ProbedStream, common: object) {
  return {
    ...common,
    Type: 'EmbeddedImage',
    Codec: codec_name,
    VideoRange: 'Unknown',
    VideoRangeType: 'Unknown',
    AudioSpatialFormat: 'None',
    Height: height,
    Width: width,
    AspectRatio: '1:1',
    IsTextSubtitleStream: false,
    SupportsExternalStream: false,
    PixelFormat: pix_fmt,
  };
}

function describeVideo(stream: ProbedStream, common: object, bitRate: number) {
  const { width = 0, height = 0 } = stream;
  const isAvc = stream.codec_name === 'h264';
  const frameRate = round(toNumber(stream.avg_frame_rate) || toNumber(stream.r_frame_rate));
  const isHdr = stream.color_transfer === 'smpte2084';
  const range = isHdr ? 'HDR' : 'SDR';
  return {
    ...common,
    Type: 'Video',
    Codec: stream.codec_name,
    ...(stream.color_range && { ColorRange: stream.color_range }),
    ...(stream.color_space && { ColorSpace: stream.color_space }),
    ...(stream.color_transfer && { ColorTransfer: stream.color_transfer }),
    ...(stream.color_primaries && { ColorPrimaries: stream.color_primaries }),
    VideoRange: range,
    VideoRangeType: isHdr ? 'HDR10' : 'SDR',
    AudioSpatialFormat: 'None',
    DisplayTitle: `${nameResolution(width, height)} ${stream.codec_name.toUpperCase()} ${range}`,
    ...(stream.nal_length_size && { NalLengthSize: stream.nal_length_size }),
    IsInterlaced: stream.field_order !== undefined && !['progressive', 'unknown'].includes(stream.field_order),
    ...(isAvc && { IsAVC: stream.is_avc === 'true' }),
    ...(bitRate > 0 && { BitRate: Number(stream.bit_rate ?? bitRate) }),
    BitDepth: stream.pix_fmt?.includes('10') ? 10 : 8,
    RefFrames: stream.refs ?? 1,
    Height: height,
    Width: width,
    AverageFrameRate: frameRate,
    RealFrameRate: frameRate,
    ReferenceFrameRate: frameRate,
    ...(stream.profile && { Profile: stream.profile }),
    AspectRatio: stream.display_aspect_ratio ?? '16:9',
    IsTextSubtitleStream: false,
    SupportsExternalStream: false,
    PixelFormat: stream.pix_fmt,
    ...(stream.level !== undefined && { Level: stream.level }),
    IsAnamorphic: false,
  };
}

function describeAudio(stream: ProbedStream, common: { IsDefault: boolean; Title?: string; Language?: string }) {
  const layout = stream.channel_layout?.replace('(side)', '');
  // ffprobe doesn't always look far enough into the sound to tell.
  const profile = stream.profile ?? (stream.codec_name === 'aac' ? 'LC' : undefined);
  const language = nameLanguage(common.Language);
  const title = [
    common.Title,
    common.Title?.includes(language ?? ' ') ? undefined : language,
    (stream.codec_name === 'dts' && stream.profile) || stream.codec_name.toUpperCase(),
    layout && layout[0]!.toUpperCase() + layout.slice(1),
    common.IsDefault && 'Default',
  ];
  return {
    ...common,
    Type: 'Audio',
    Codec: stream.codec_name,
    VideoRange: 'Unknown',
    VideoRangeType: 'Unknown',
    AudioSpatialFormat: 'None',
    LocalizedDefault: 'Default',
    LocalizedExternal: 'External',
    ...(language && { LocalizedLanguage: language }),
    LocalizedOriginal: 'Original',
    DisplayTitle: title.filter(Boolean).join(' - '),
    ...(layout && { ChannelLayout: layout }),
    BitRate: bitRateOf(stream),
    ...(Number(stream.bits_per_raw_sample) && { BitDepth: Number(stream.bits_per_raw_sample) }),
    Channels: stream.channels,
    SampleRate: Number(stream.sample_rate),
    ...(profile && { Profile: profile }),
    IsTextSubtitleStream: false,
    SupportsExternalStream: false,
  };
}

const PICTURE_SUBTITLES: Record<string, string> = { dvd_subtitle: 'DVDSUB', hdmv_pgs_subtitle: 'PGSSUB' };

interface SubtitleMarks {
  Title?: string;
  Language?: string;
  IsDefault: boolean;
  IsForced: boolean;
  IsHearingImpaired: boolean;
  IsExternal: boolean;
}

function describeSubtitle(codec: string, common: SubtitleMarks) {
  const language = nameLanguage(common.Language);
  const isText = !(codec in PICTURE_SUBTITLES);
  const name = PICTURE_SUBTITLES[codec] ?? codec;
  const title = [
    common.Title,
    common.Title?.includes(language ?? ' ') ? undefined : (language ?? 'Undefined'),
    common.IsHearingImpaired && 'Hearing Impaired',
    common.IsDefault && 'Default',
    common.IsForced && 'Forced',
    name.toUpperCase(),
    common.IsExternal && 'External',
  ];
  return {
    ...common,
    Type: 'Subtitle',
    Codec: name,
    VideoRange: 'Unknown',
    VideoRangeType: 'Unknown',
    AudioSpatialFormat: 'None',
    LocalizedUndefined: 'Undefined',
    LocalizedDefault: 'Default',
    LocalizedForced: 'Forced',
    LocalizedExternal: 'External',
    LocalizedHearingImpaired: 'Hearing Impaired',
    ...(language && { LocalizedLanguage: language }),
    DisplayTitle: title.filter(Boolean).join(' - '),
    IsTextSubtitleStream: isText,
    SupportsExternalStream: isText,
  };
}

function describeExternalSubtitle({ path, language, isForced = false, isHearingImpaired = false }: ExternalSubtitle) {
  const codec = path.endsWith('.srt') ? 'subrip' : extname(path).slice(1);
  const common = {
    TimeBase: '1/1000',
    Language: language,
    IsInterlaced: false,
    IsDefault: false,
    IsForced: isForced,
    IsHearingImpaired: isHearingImpaired,
    IsOriginal: false,
    IsExternal: true,
  };
  return { ...describeSubtitle(codec, common), Score: isForced ? 121222 : 111222, Path: path };
}

function nameResolution(width: number, height: number): string {
  const names: [number, number, string][] = [
    [640, 360, '360p'],
    [854, 480, '480p'],
    [1024, 576, '576p'],
    [1280, 960, '720p'],
    [2560, 1440, '1080p'],
    [4096, 3072, '4K'],
  ];
  return names.find(([widest, highest]) => width <= widest && height <= highest)?.[2] ?? '8K';
}

const languageNames = new Intl.DisplayNames('en', { type: 'language' });

function nameLanguage(code: string | undefined): string | undefined {
  return code && languageNames.of(code);
}

/** Containers say "ger" and "fre"; the server says "deu" and "fra". */
function toTerminological(code: string): string {
  return { ger: 'deu', fre: 'fra', dut: 'nld', cze: 'ces', gre: 'ell', chi: 'zho' }[code] ?? code;
}

/** Some containers don't tell it; the server then guesses. */
function bitRateOf({ bit_rate, codec_type, channels = 2 }: ProbedStream): number | undefined {
  if (bit_rate) return Number(bit_rate);
  return codec_type === 'audio' ? (channels > 2 ? 320_000 : 192_000) : undefined;
}

function toNumber(fraction = '0/0'): number {
  const [above = 0, below = 1] = fraction.split('/').map(Number);
  return below ? above / below : 0;
}

function round(value: number): number {
  return Math.round(value * 1000) / 1000;
}
