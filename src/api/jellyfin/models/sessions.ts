import {
  bool,
  dateTime,
  int,
  list,
  map,
  type RecordOf,
  type RecordType,
  required,
  text,
  type ValueOf,
} from '../../../records';
import { enumeration, record } from '../declare';
import { BaseItemDto } from './items';
import { QueueItem, TranscodingInfo } from './playback';
import { DeviceProfile } from './profiles';
import { MediaType, PlaybackOrder, PlayMethod, RepeatMode } from './shared';

const clientCapabilitiesDtoFields = () => ({
  playableMediaTypes: list(MediaType),
  supportedCommands: list(GeneralCommandType),
  supportsMediaControl: bool,
  supportsPersistentIdentifier: bool,
  deviceProfile: DeviceProfile,
  appStoreUrl: text,
  iconUrl: text,
});
export interface ClientCapabilitiesDto extends RecordOf<typeof clientCapabilitiesDtoFields> {}
export const ClientCapabilitiesDto: RecordType<ClientCapabilitiesDto> = record(
  'ClientCapabilitiesDto',
  clientCapabilitiesDtoFields,
);

const deviceInfoDtoFields = () => ({
  name: text,
  customName: text,
  accessToken: text,
  id: text,
  lastUserName: text,
  appName: text,
  appVersion: text,
  lastUserId: text,
  dateLastActivity: dateTime,
  capabilities: ClientCapabilitiesDto,
  iconUrl: text,
});
export interface DeviceInfoDto extends RecordOf<typeof deviceInfoDtoFields> {}
export const DeviceInfoDto: RecordType<DeviceInfoDto> = record('DeviceInfoDto', deviceInfoDtoFields);

const deviceInfoDtoQueryResultFields = () => ({
  items: list(DeviceInfoDto),
  totalRecordCount: int,
  startIndex: int,
});
export interface DeviceInfoDtoQueryResult extends RecordOf<typeof deviceInfoDtoQueryResultFields> {}
export const DeviceInfoDtoQueryResult: RecordType<DeviceInfoDtoQueryResult> = record(
  'DeviceInfoDtoQueryResult',
  deviceInfoDtoQueryResultFields,
);

const deviceOptionsDtoFields = () => ({
  id: int,
  deviceId: text,
  customName: text,
});
export interface DeviceOptionsDto extends RecordOf<typeof deviceOptionsDtoFields> {}
export const DeviceOptionsDto: RecordType<DeviceOptionsDto> = record('DeviceOptionsDto', deviceOptionsDtoFields);

const generalCommandFields = () => ({
  name: GeneralCommandType,
  controllingUserId: text,
  arguments: map(text),
});
export interface GeneralCommand extends RecordOf<typeof generalCommandFields> {}
export const GeneralCommand: RecordType<GeneralCommand> = record('GeneralCommand', generalCommandFields);

const messageCommandFields = () => ({
  text: required(text),
  header: text,
  timeoutMs: int,
});
export interface MessageCommand extends RecordOf<typeof messageCommandFields> {}
export const MessageCommand: RecordType<MessageCommand> = record('MessageCommand', messageCommandFields);

const playRequestFields = () => ({
  itemIds: list(text),
  startPositionTicks: int,
  playCommand: PlayCommand,
  controllingUserId: text,
  subtitleStreamIndex: int,
  audioStreamIndex: int,
  mediaSourceId: text,
  startIndex: int,
});
export interface PlayRequest extends RecordOf<typeof playRequestFields> {}
export const PlayRequest: RecordType<PlayRequest> = record('PlayRequest', playRequestFields);

const playerStateInfoFields = () => ({
  positionTicks: int,
  canSeek: bool,
  isPaused: bool,
  isMuted: bool,
  volumeLevel: int,
  audioStreamIndex: int,
  subtitleStreamIndex: int,
  mediaSourceId: text,
  playMethod: PlayMethod,
  repeatMode: RepeatMode,
  playbackOrder: PlaybackOrder,
  liveStreamId: text,
});
export interface PlayerStateInfo extends RecordOf<typeof playerStateInfoFields> {}
export const PlayerStateInfo: RecordType<PlayerStateInfo> = record('PlayerStateInfo', playerStateInfoFields);

const playstateRequestFields = () => ({
  command: PlaystateCommand,
  seekPositionTicks: int,
  controllingUserId: text,
});
export interface PlaystateRequest extends RecordOf<typeof playstateRequestFields> {}
export const PlaystateRequest: RecordType<PlaystateRequest> = record('PlaystateRequest', playstateRequestFields);

const sessionInfoDtoFields = () => ({
  playState: PlayerStateInfo,
  additionalUsers: list(SessionUserInfo),
  capabilities: ClientCapabilitiesDto,
  remoteEndPoint: text,
  playableMediaTypes: list(MediaType),
  id: text,
  userId: text,
  userName: text,
  client: text,
  lastActivityDate: dateTime,
  lastPlaybackCheckIn: dateTime,
  lastPausedDate: dateTime,
  deviceName: text,
  deviceType: text,
  nowPlayingItem: BaseItemDto,
  nowViewingItem: BaseItemDto,
  deviceId: text,
  applicationVersion: text,
  transcodingInfo: TranscodingInfo,
  isActive: bool,
  supportsMediaControl: bool,
  supportsRemoteControl: bool,
  nowPlayingQueue: list(QueueItem),
  nowPlayingQueueFullItems: list(BaseItemDto),
  hasCustomDeviceName: bool,
  playlistItemId: text,
  serverId: text,
  userPrimaryImageTag: text,
  supportedCommands: list(GeneralCommandType),
});
export interface SessionInfoDto extends RecordOf<typeof sessionInfoDtoFields> {}
export const SessionInfoDto: RecordType<SessionInfoDto> = record('SessionInfoDto', sessionInfoDtoFields);

const sessionUserInfoFields = () => ({
  userId: text,
  userName: text,
});
export interface SessionUserInfo extends RecordOf<typeof sessionUserInfoFields> {}
export const SessionUserInfo: RecordType<SessionUserInfo> = record('SessionUserInfo', sessionUserInfoFields);

export const GeneralCommandType = enumeration('GeneralCommandType', () => ({
  moveUp: 'MoveUp',
  moveDown: 'MoveDown',
  moveLeft: 'MoveLeft',
  moveRight: 'MoveRight',
  pageUp: 'PageUp',
  pageDown: 'PageDown',
  previousLetter: 'PreviousLetter',
  nextLetter: 'NextLetter',
  toggleOsd: 'ToggleOsd',
  toggleContextMenu: 'ToggleContextMenu',
  select: 'Select',
  back: 'Back',
  takeScreenshot: 'TakeScreenshot',
  sendKey: 'SendKey',
  sendString: 'SendString',
  goHome: 'GoHome',
  goToSettings: 'GoToSettings',
  volumeUp: 'VolumeUp',
  volumeDown: 'VolumeDown',
  mute: 'Mute',
  unmute: 'Unmute',
  toggleMute: 'ToggleMute',
  setVolume: 'SetVolume',
  setAudioStreamIndex: 'SetAudioStreamIndex',
  setSubtitleStreamIndex: 'SetSubtitleStreamIndex',
  toggleFullscreen: 'ToggleFullscreen',
  displayContent: 'DisplayContent',
  goToSearch: 'GoToSearch',
  displayMessage: 'DisplayMessage',
  setRepeatMode: 'SetRepeatMode',
  channelUp: 'ChannelUp',
  channelDown: 'ChannelDown',
  guide: 'Guide',
  toggleStats: 'ToggleStats',
  playMediaSource: 'PlayMediaSource',
  playTrailers: 'PlayTrailers',
  setShuffleQueue: 'SetShuffleQueue',
  playState: 'PlayState',
  playNext: 'PlayNext',
  toggleOsdMenu: 'ToggleOsdMenu',
  play: 'Play',
  setMaxStreamingBitrate: 'SetMaxStreamingBitrate',
  setPlaybackOrder: 'SetPlaybackOrder',
}));
export type GeneralCommandType = ValueOf<typeof GeneralCommandType>;

export const PlayCommand = enumeration('PlayCommand', () => ({
  playNow: 'PlayNow',
  playNext: 'PlayNext',
  playLast: 'PlayLast',
  playInstantMix: 'PlayInstantMix',
  playShuffle: 'PlayShuffle',
}));
export type PlayCommand = ValueOf<typeof PlayCommand>;

export const PlaystateCommand = enumeration('PlaystateCommand', () => ({
  stop: 'Stop',
  pause: 'Pause',
  unpause: 'Unpause',
  nextTrack: 'NextTrack',
  previousTrack: 'PreviousTrack',
  seek: 'Seek',
  rewind: 'Rewind',
  fastForward: 'FastForward',
  playPause: 'PlayPause',
}));
export type PlaystateCommand = ValueOf<typeof PlaystateCommand>;
