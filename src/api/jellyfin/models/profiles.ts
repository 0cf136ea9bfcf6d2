import { bool, int, list, type RecordOf, type RecordType, text, type ValueOf, withDefault } from '../../../records';
import { enumeration, record } from '../declare';
import { MediaStreamProtocol, SubtitleDeliveryMethod } from './shared';

const codecProfileFields = () => ({
  type: CodecType,
  conditions: list(ProfileCondition),
  applyConditions: list(ProfileCondition),
  codec: text,
  container: text,
  subContainer: text,
});
export interface CodecProfile extends RecordOf<typeof codecProfileFields> {}
export const CodecProfile: RecordType<CodecProfile> = record('CodecProfile', codecProfileFields);

const containerProfileFields = () => ({
  type: DlnaProfileType,
  conditions: list(ProfileCondition),
  container: text,
  subContainer: text,
});
export interface ContainerProfile extends RecordOf<typeof containerProfileFields> {}
export const ContainerProfile: RecordType<ContainerProfile> = record('ContainerProfile', containerProfileFields);

const deviceProfileFields = () => ({
  name: text,
  id: text,
  maxStreamingBitrate: int,
  maxStaticBitrate: int,
  musicStreamingTranscodingBitrate: int,
  maxStaticMusicBitrate: int,
  directPlayProfiles: list(DirectPlayProfile),
  transcodingProfiles: list(TranscodingProfile),
  containerProfiles: list(ContainerProfile),
  codecProfiles: list(CodecProfile),
  responseProfiles: list(ResponseProfile),
  subtitleProfiles: list(SubtitleProfile),
});
export interface DeviceProfile extends RecordOf<typeof deviceProfileFields> {}
export const DeviceProfile: RecordType<DeviceProfile> = record('DeviceProfile', deviceProfileFields);

const directPlayProfileFields = () => ({
  container: text,
  audioCodec: text,
  videoCodec: text,
  type: DlnaProfileType,
});
export interface DirectPlayProfile extends RecordOf<typeof directPlayProfileFields> {}
export const DirectPlayProfile: RecordType<DirectPlayProfile> = record('DirectPlayProfile', directPlayProfileFields);

const profileConditionFields = () => ({
  condition: ProfileConditionType,
  property: ProfileConditionValue,
  value: text,
  isRequired: bool,
});
export interface ProfileCondition extends RecordOf<typeof profileConditionFields> {}
export const ProfileCondition: RecordType<ProfileCondition> = record('ProfileCondition', profileConditionFields);

const responseProfileFields = () => ({
  container: text,
  audioCodec: text,
  videoCodec: text,
  type: DlnaProfileType,
  orgPn: text,
  mimeType: text,
  conditions: list(ProfileCondition),
});
export interface ResponseProfile extends RecordOf<typeof responseProfileFields> {}
export const ResponseProfile: RecordType<ResponseProfile> = record('ResponseProfile', responseProfileFields);

const subtitleProfileFields = () => ({
  format: text,
  method: SubtitleDeliveryMethod,
  didlMode: text,
  language: text,
  container: text,
});
export interface SubtitleProfile extends RecordOf<typeof subtitleProfileFields> {}
export const SubtitleProfile: RecordType<SubtitleProfile> = record('SubtitleProfile', subtitleProfileFields);

const transcodingProfileFields = () => ({
  container: text,
  type: DlnaProfileType,
  videoCodec: text,
  audioCodec: text,
  protocol: MediaStreamProtocol,
  estimateContentLength: withDefault(bool, false),
  enableMpegtsM2TsMode: withDefault(bool, false),
  transcodeSeekInfo: withDefault(TranscodeSeekInfo, 'Auto'),
  copyTimestamps: withDefault(bool, false),
  context: withDefault(EncodingContext, 'Streaming'),
  enableSubtitlesInManifest: withDefault(bool, false),
  // A number in all other records.
  maxAudioChannels: text,
  minSegments: withDefault(int, 0),
  segmentLength: withDefault(int, 0),
  breakOnNonKeyFrames: withDefault(bool, false),
  conditions: list(ProfileCondition),
  enableAudioVbrEncoding: withDefault(bool, true),
});
export interface TranscodingProfile extends RecordOf<typeof transcodingProfileFields> {}
export const TranscodingProfile: RecordType<TranscodingProfile> = record(
  'TranscodingProfile',
  transcodingProfileFields,
);

export const CodecType = enumeration('CodecType', () => ({
  video: 'Video',
  videoAudio: 'VideoAudio',
  audio: 'Audio',
}));
export type CodecType = ValueOf<typeof CodecType>;

export const DlnaProfileType = enumeration('DlnaProfileType', () => ({
  audio: 'Audio',
  video: 'Video',
  photo: 'Photo',
  subtitle: 'Subtitle',
  lyric: 'Lyric',
}));
export type DlnaProfileType = ValueOf<typeof DlnaProfileType>;

export const EncodingContext = enumeration('EncodingContext', () => ({
  streaming: 'Streaming',
  static_: 'Static',
}));
export type EncodingContext = ValueOf<typeof EncodingContext>;

export const ProfileConditionType = enumeration('ProfileConditionType', () => ({
  equals: 'Equals',
  notEquals: 'NotEquals',
  lessThanEqual: 'LessThanEqual',
  greaterThanEqual: 'GreaterThanEqual',
  equalsAny: 'EqualsAny',
}));
export type ProfileConditionType = ValueOf<typeof ProfileConditionType>;

export const ProfileConditionValue = enumeration('ProfileConditionValue', () => ({
  audioChannels: 'AudioChannels',
  audioBitrate: 'AudioBitrate',
  audioProfile: 'AudioProfile',
  width: 'Width',
  height: 'Height',
  has64BitOffsets: 'Has64BitOffsets',
  packetLength: 'PacketLength',
  videoBitDepth: 'VideoBitDepth',
  videoBitrate: 'VideoBitrate',
  videoFramerate: 'VideoFramerate',
  videoLevel: 'VideoLevel',
  videoProfile: 'VideoProfile',
  videoTimestamp: 'VideoTimestamp',
  isAnamorphic: 'IsAnamorphic',
  refFrames: 'RefFrames',
  numAudioStreams: 'NumAudioStreams',
  numVideoStreams: 'NumVideoStreams',
  isSecondaryAudio: 'IsSecondaryAudio',
  videoCodecTag: 'VideoCodecTag',
  isAvc: 'IsAvc',
  isInterlaced: 'IsInterlaced',
  audioSampleRate: 'AudioSampleRate',
  audioBitDepth: 'AudioBitDepth',
  videoRangeType: 'VideoRangeType',
}));
export type ProfileConditionValue = ValueOf<typeof ProfileConditionValue>;

export const TranscodeSeekInfo = enumeration('TranscodeSeekInfo', () => ({
  auto: 'Auto',
  bytes: 'Bytes',
}));
export type TranscodeSeekInfo = ValueOf<typeof TranscodeSeekInfo>;
