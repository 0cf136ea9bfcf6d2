import type { MediaSourceInfo, SessionInfoDto, TranscodingInfo } from '../../../../api/jellyfin/models';
import { codecName, rangeName, streamsOfType } from '../../../../api/jellyfin/streams';
import { texts } from '../../../../l10n';
import type { Size } from '../../../../platform/Player';
import { formatBitrate } from '../../../../ui/formatBitrate';
import { formatBytes } from '../../../../ui/formatBytes';
import { describeReason } from './describeReason';
import { findPlayMethod, type PlayMethod } from './findPlayMethod';

type Fact = readonly [label: string, value: string];

export interface FactSection {
  title: string;
  facts: readonly Fact[];
}

interface Playing {
  /** Absent for what the media server doesn't have. */
  session?: SessionInfoDto;
  source?: MediaSourceInfo;
  protocol?: string;
  isVideo: boolean;
  /** Of the film, as the player tells it. */
  size?: Size;
}

/** How the entry comes that plays now, and why so. What isn't known is left out. */
export function listPlaybackFacts({ session, source, protocol, isVideo, size }: Playing): readonly FactSection[] {
  const method = session && findPlayMethod(session);
  const resolution = size && `${size.width}x${size.height}`;
  const sections = [
    createSection(texts.playbackInfo, [
      [texts.playerName, 'Quorvin'],
      [texts.playMethod, nameMethod(method)],
    ]),
    createSection(texts.media, [
      [texts.protocol, protocol],
      [texts.streamType, isVideo ? texts.video : texts.audio],
    ]),
    createSection(texts.videoInfo, [
      [texts.playerDimensions, resolution],
      [texts.videoResolution, resolution],
    ]),
    createSection(
      nameConversion(method),
      session?.transcodingInfo ? listConversion(session.transcodingInfo, method) : [],
    ),
    createSection(texts.originalMediaInfo, listSource(source)),
  ];
  return sections.filter(({ facts }) => facts.length > 0);
}

const createSection = (title: string, facts: readonly (readonly [string, string | undefined])[]): FactSection => ({
  title,
  facts: facts.filter((fact): fact is Fact => Boolean(fact[1])),
});

function nameMethod(method: PlayMethod | undefined): string {
  switch (method) {
    case 'Remux':
      return texts.remuxing;
    case 'DirectStream':
      return texts.directStreaming;
    case 'Transcode':
      return texts.transcoding;
    case 'DirectPlay':
      return texts.directPlaying;
    default:
      return texts.unknown;
  }
}

function nameConversion(method: PlayMethod | undefined): string {
  if (method === 'Remux') return texts.remuxingInfo;
  return method === 'DirectStream' ? texts.directStreamingInfo : texts.transcodingInfo;
}

function listConversion(info: TranscodingInfo, method: PlayMethod | undefined) {
  const { videoCodec, audioCodec, isVideoDirect, isAudioDirect, audioChannels, bitrate, framerate } = info;
  const { completionPercentage, transcodeReasons, hardwareAccelerationType } = info;
  const nameCodec = (codec: string | undefined, isDirect: boolean | undefined) =>
    codec && (isDirect ? texts.directCodec(codecName(codec)) : codecName(codec));
  const codecs = [
    [texts.videoCodec, nameCodec(videoCodec, isVideoDirect)],
    [texts.audioCodec, nameCodec(audioCodec, isAudioDirect)],
  ] as const;
  if (method !== 'Transcode') return codecs;
  return [
    ...codecs,
    [texts.audioChannels, write(audioChannels, String)],
    [texts.bitrate, write(bitrate, formatBitrate)],
    [texts.transcodingProgress, write(completionPercentage, percent => `${writeFraction(percent, 1)}%`)],
    [texts.transcodingFramerate, write(framerate, rate => `${writeFraction(rate, 3)} fps`)],
    [texts.reasonForTranscoding, transcodeReasons?.map(describeReason).join('\n')],
    [texts.hardwareEncoding, hardwareAccelerationType],
  ] as const;
}

function listSource(source: MediaSourceInfo | undefined) {
  const [film] = streamsOfType(source?.mediaStreams, 'video');
  const codec = [film?.codec && codecName(film.codec), film?.profile].filter(Boolean).join(' ');
  return [
    [texts.profileContainer, source?.container],
    [texts.size, write(source?.size, formatBytes)],
    [texts.bitrate, write(source?.bitrate, formatBitrate)],
    [texts.videoCodec, codec],
    [texts.videoBitrate, write(film?.bitRate, formatBitrate)],
    [texts.videoRangeType, rangeName(film?.videoRangeType)],
  ] as const;
}

const write = (value: number | undefined, format: (value: number) => string) =>
  value === undefined ? undefined : format(value);

/** 24 is 24.0, since it could have been 24.5. */
const writeFraction = (value: number, mostDecimals: number) =>
  value.toLocaleString(texts.localeName, { minimumFractionDigits: 1, maximumFractionDigits: mostDecimals });
