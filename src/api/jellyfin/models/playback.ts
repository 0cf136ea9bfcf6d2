import { bool, int, list, number, type RecordOf, type RecordType, text, type ValueOf } from '../../../records';
import { enumeration, record } from '../declare';
import { BaseItemDto } from './items';
import { MediaSourceInfo } from './media';
import { DeviceProfile } from './profiles';
import { HardwareAccelerationType, MediaProtocol, PlaybackOrder, PlayMethod, RepeatMode } from './shared';

const liveStreamResponseFields = () => ({
  mediaSource: MediaSourceInfo,
});
export interface LiveStreamResponse extends RecordOf<typeof liveStreamResponseFields> {}
export const LiveStreamResponse: RecordType<LiveStreamResponse> = record(
  'LiveStreamResponse',
  liveStreamResponseFields,
);

const openLiveStreamDtoFields = () => ({
  openToken: text,
  userId: text,
  playSessionId: text,
  maxStreamingBitrate: int,
  startTimeTicks: int,
  audioStreamIndex: int,
  subtitleStreamIndex: int,
  maxAudioChannels: int,
  itemId: text,
  enableDirectPlay: bool,
  enableDirectStream: bool,
  alwaysBurnInSubtitleWhenTranscoding: bool,
  deviceProfile: DeviceProfile,
  directPlayProtocols: list(MediaProtocol),
});
export interface OpenLiveStreamDto extends RecordOf<typeof openLiveStreamDtoFields> {}
export const OpenLiveStreamDto: RecordType<OpenLiveStreamDto> = record('OpenLiveStreamDto', openLiveStreamDtoFields);

const playbackInfoDtoFields = () => ({
  userId: text,
  maxStreamingBitrate: int,
  startTimeTicks: int,
  audioStreamIndex: int,
  subtitleStreamIndex: int,
  maxAudioChannels: int,
  mediaSourceId: text,
  liveStreamId: text,
  deviceProfile: DeviceProfile,
  enableDirectPlay: bool,
  enableDirectStream: bool,
  enableTranscoding: bool,
  allowVideoStreamCopy: bool,
  allowAudioStreamCopy: bool,
  autoOpenLiveStream: bool,
  alwaysBurnInSubtitleWhenTranscoding: bool,
});
export interface PlaybackInfoDto extends RecordOf<typeof playbackInfoDtoFields> {}
export const PlaybackInfoDto: RecordType<PlaybackInfoDto> = record('PlaybackInfoDto', playbackInfoDtoFields);

const playbackInfoResponseFields = () => ({
  mediaSources: list(MediaSourceInfo),
  playSessionId: text,
  errorCode: PlaybackErrorCode,
});
export interface PlaybackInfoResponse extends RecordOf<typeof playbackInfoResponseFields> {}
export const PlaybackInfoResponse: RecordType<PlaybackInfoResponse> = record(
  'PlaybackInfoResponse',
  playbackInfoResponseFields,
);

const playbackProgressInfoFields = () => ({
  canSeek: bool,
  item: BaseItemDto,
  itemId: text,
  sessionId: text,
  mediaSourceId: text,
  audioStreamIndex: int,
  subtitleStreamIndex: int,
  isPaused: bool,
  isMuted: bool,
  positionTicks: int,
  playbackStartTimeTicks: int,
  volumeLevel: int,
  brightness: int,
  aspectRatio: text,
  playMethod: PlayMethod,
  liveStreamId: text,
  playSessionId: text,
  repeatMode: RepeatMode,
  playbackOrder: PlaybackOrder,
  nowPlayingQueue: list(QueueItem),
  playlistItemId: text,
});
export interface PlaybackProgressInfo extends RecordOf<typeof playbackProgressInfoFields> {}
export const PlaybackProgressInfo: RecordType<PlaybackProgressInfo> = record(
  'PlaybackProgressInfo',
  playbackProgressInfoFields,
);

const playbackStartInfoFields = () => ({
  canSeek: bool,
  item: BaseItemDto,
  itemId: text,
  sessionId: text,
  mediaSourceId: text,
  audioStreamIndex: int,
  subtitleStreamIndex: int,
  isPaused: bool,
  isMuted: bool,
  positionTicks: int,
  playbackStartTimeTicks: int,
  volumeLevel: int,
  brightness: int,
  aspectRatio: text,
  playMethod: PlayMethod,
  liveStreamId: text,
  playSessionId: text,
  repeatMode: RepeatMode,
  playbackOrder: PlaybackOrder,
  nowPlayingQueue: list(QueueItem),
  playlistItemId: text,
});
export interface PlaybackStartInfo extends RecordOf<typeof playbackStartInfoFields> {}
export const PlaybackStartInfo: RecordType<PlaybackStartInfo> = record('PlaybackStartInfo', playbackStartInfoFields);

const playbackStopInfoFields = () => ({
  item: BaseItemDto,
  itemId: text,
  sessionId: text,
  mediaSourceId: text,
  positionTicks: int,
  liveStreamId: text,
  playSessionId: text,
  failed: bool,
  nextMediaType: text,
  playlistItemId: text,
  nowPlayingQueue: list(QueueItem),
});
export interface PlaybackStopInfo extends RecordOf<typeof playbackStopInfoFields> {}
export const PlaybackStopInfo: RecordType<PlaybackStopInfo> = record('PlaybackStopInfo', playbackStopInfoFields);

const queueItemFields = () => ({
  id: text,
  playlistItemId: text,
});
export interface QueueItem extends RecordOf<typeof queueItemFields> {}
export const QueueItem: RecordType<QueueItem> = record('QueueItem', queueItemFields);

const transcodingInfoFields = () => ({
  audioCodec: text,
  videoCodec: text,
  container: text,
  isVideoDirect: bool,
  isAudioDirect: bool,
  bitrate: int,
  framerate: number,
  completionPercentage: number,
  width: int,
  height: int,
  audioChannels: int,
  hardwareAccelerationType: HardwareAccelerationType,
  transcodeReasons: list(TranscodingInfoTranscodeReasonsEnum),
});
export interface TranscodingInfo extends RecordOf<typeof transcodingInfoFields> {}
export const TranscodingInfo: RecordType<TranscodingInfo> = record('TranscodingInfo', transcodingInfoFields);

export const PlaybackErrorCode = enumeration('PlaybackErrorCode', () => ({
  notAllowed: 'NotAllowed',
  noCompatibleStream: 'NoCompatibleStream',
  rateLimitExceeded: 'RateLimitExceeded',
}));
export type PlaybackErrorCode = ValueOf<typeof PlaybackErrorCode>;

export const TranscodingInfoTranscodeReasonsEnum = enumeration('TranscodingInfoTranscodeReasonsEnum', () => ({
  containerNotSupported: 'ContainerNotSupported',
  videoCodecNotSupported: 'VideoCodecNotSupported',
  audioCodecNotSupported: 'AudioCodecNotSupported',
  subtitleCodecNotSupported: 'SubtitleCodecNotSupported',
  audioIsExternal: 'AudioIsExternal',
  secondaryAudioNotSupported: 'SecondaryAudioNotSupported',
  videoProfileNotSupported: 'VideoProfileNotSupported',
  videoLevelNotSupported: 'VideoLevelNotSupported',
  videoResolutionNotSupported: 'VideoResolutionNotSupported',
  videoBitDepthNotSupported: 'VideoBitDepthNotSupported',
  videoFramerateNotSupported: 'VideoFramerateNotSupported',
  refFramesNotSupported: 'RefFramesNotSupported',
  anamorphicVideoNotSupported: 'AnamorphicVideoNotSupported',
  interlacedVideoNotSupported: 'InterlacedVideoNotSupported',
  audioChannelsNotSupported: 'AudioChannelsNotSupported',
  audioProfileNotSupported: 'AudioProfileNotSupported',
  audioSampleRateNotSupported: 'AudioSampleRateNotSupported',
  audioBitDepthNotSupported: 'AudioBitDepthNotSupported',
  containerBitrateExceedsLimit: 'ContainerBitrateExceedsLimit',
  videoBitrateNotSupported: 'VideoBitrateNotSupported',
  audioBitrateNotSupported: 'AudioBitrateNotSupported',
  unknownVideoStreamInfo: 'UnknownVideoStreamInfo',
  unknownAudioStreamInfo: 'UnknownAudioStreamInfo',
  directPlayError: 'DirectPlayError',
  videoRangeTypeNotSupported: 'VideoRangeTypeNotSupported',
  videoCodecTagNotSupported: 'VideoCodecTagNotSupported',
}));
export type TranscodingInfoTranscodeReasonsEnum = ValueOf<typeof TranscodingInfoTranscodeReasonsEnum>;
