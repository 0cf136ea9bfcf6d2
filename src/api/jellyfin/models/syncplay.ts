import {
  bool,
  called,
  dateTime,
  int,
  list,
  type RecordOf,
  type RecordType,
  text,
  type ValueOf,
} from '../../../records';
import { enumeration, record } from '../declare';

const bufferRequestDtoFields = () => ({
  when_: called('When', dateTime),
  positionTicks: int,
  isPlaying: bool,
  playlistItemId: text,
});
export interface BufferRequestDto extends RecordOf<typeof bufferRequestDtoFields> {}
export const BufferRequestDto: RecordType<BufferRequestDto> = record('BufferRequestDto', bufferRequestDtoFields);

const groupInfoDtoFields = () => ({
  groupId: text,
  groupName: text,
  state: GroupStateType,
  participants: list(text),
  lastUpdatedAt: dateTime,
});
export interface GroupInfoDto extends RecordOf<typeof groupInfoDtoFields> {}
export const GroupInfoDto: RecordType<GroupInfoDto> = record('GroupInfoDto', groupInfoDtoFields);

const groupInfoDtoGroupUpdateFields = () => ({
  groupId: text,
  type: GroupUpdateType,
  data: GroupInfoDto,
});
export interface GroupInfoDtoGroupUpdate extends RecordOf<typeof groupInfoDtoGroupUpdateFields> {}
export const GroupInfoDtoGroupUpdate: RecordType<GroupInfoDtoGroupUpdate> = record(
  'GroupInfoDtoGroupUpdate',
  groupInfoDtoGroupUpdateFields,
);

const groupStateUpdateFields = () => ({
  state: GroupStateType,
  reason: PlaybackRequestType,
});
export interface GroupStateUpdate extends RecordOf<typeof groupStateUpdateFields> {}
export const GroupStateUpdate: RecordType<GroupStateUpdate> = record('GroupStateUpdate', groupStateUpdateFields);

const groupStateUpdateGroupUpdateFields = () => ({
  groupId: text,
  type: GroupUpdateType,
  data: GroupStateUpdate,
});
export interface GroupStateUpdateGroupUpdate extends RecordOf<typeof groupStateUpdateGroupUpdateFields> {}
export const GroupStateUpdateGroupUpdate: RecordType<GroupStateUpdateGroupUpdate> = record(
  'GroupStateUpdateGroupUpdate',
  groupStateUpdateGroupUpdateFields,
);

const ignoreWaitRequestDtoFields = () => ({
  ignoreWait: bool,
});
export interface IgnoreWaitRequestDto extends RecordOf<typeof ignoreWaitRequestDtoFields> {}
export const IgnoreWaitRequestDto: RecordType<IgnoreWaitRequestDto> = record(
  'IgnoreWaitRequestDto',
  ignoreWaitRequestDtoFields,
);

const joinGroupRequestDtoFields = () => ({
  groupId: text,
});
export interface JoinGroupRequestDto extends RecordOf<typeof joinGroupRequestDtoFields> {}
export const JoinGroupRequestDto: RecordType<JoinGroupRequestDto> = record(
  'JoinGroupRequestDto',
  joinGroupRequestDtoFields,
);

const movePlaylistItemRequestDtoFields = () => ({
  playlistItemId: text,
  newIndex: int,
});
export interface MovePlaylistItemRequestDto extends RecordOf<typeof movePlaylistItemRequestDtoFields> {}
export const MovePlaylistItemRequestDto: RecordType<MovePlaylistItemRequestDto> = record(
  'MovePlaylistItemRequestDto',
  movePlaylistItemRequestDtoFields,
);

const newGroupRequestDtoFields = () => ({
  groupName: text,
});
export interface NewGroupRequestDto extends RecordOf<typeof newGroupRequestDtoFields> {}
export const NewGroupRequestDto: RecordType<NewGroupRequestDto> = record(
  'NewGroupRequestDto',
  newGroupRequestDtoFields,
);

const nextItemRequestDtoFields = () => ({
  playlistItemId: text,
});
export interface NextItemRequestDto extends RecordOf<typeof nextItemRequestDtoFields> {}
export const NextItemRequestDto: RecordType<NextItemRequestDto> = record(
  'NextItemRequestDto',
  nextItemRequestDtoFields,
);

const pingRequestDtoFields = () => ({
  ping: int,
});
export interface PingRequestDto extends RecordOf<typeof pingRequestDtoFields> {}
export const PingRequestDto: RecordType<PingRequestDto> = record('PingRequestDto', pingRequestDtoFields);

const playQueueUpdateFields = () => ({
  reason: PlayQueueUpdateReason,
  lastUpdate: dateTime,
  playlist: list(SyncPlayQueueItem),
  playingItemIndex: int,
  startPositionTicks: int,
  isPlaying: bool,
  shuffleMode: GroupShuffleMode,
  repeatMode: GroupRepeatMode,
});
export interface PlayQueueUpdate extends RecordOf<typeof playQueueUpdateFields> {}
export const PlayQueueUpdate: RecordType<PlayQueueUpdate> = record('PlayQueueUpdate', playQueueUpdateFields);

const playQueueUpdateGroupUpdateFields = () => ({
  groupId: text,
  type: GroupUpdateType,
  data: PlayQueueUpdate,
});
export interface PlayQueueUpdateGroupUpdate extends RecordOf<typeof playQueueUpdateGroupUpdateFields> {}
export const PlayQueueUpdateGroupUpdate: RecordType<PlayQueueUpdateGroupUpdate> = record(
  'PlayQueueUpdateGroupUpdate',
  playQueueUpdateGroupUpdateFields,
);

const playRequestDtoFields = () => ({
  playingQueue: list(text),
  playingItemPosition: int,
  startPositionTicks: int,
});
export interface PlayRequestDto extends RecordOf<typeof playRequestDtoFields> {}
export const PlayRequestDto: RecordType<PlayRequestDto> = record('PlayRequestDto', playRequestDtoFields);

const previousItemRequestDtoFields = () => ({
  playlistItemId: text,
});
export interface PreviousItemRequestDto extends RecordOf<typeof previousItemRequestDtoFields> {}
export const PreviousItemRequestDto: RecordType<PreviousItemRequestDto> = record(
  'PreviousItemRequestDto',
  previousItemRequestDtoFields,
);

const queueRequestDtoFields = () => ({
  itemIds: list(text),
  mode: GroupQueueMode,
});
export interface QueueRequestDto extends RecordOf<typeof queueRequestDtoFields> {}
export const QueueRequestDto: RecordType<QueueRequestDto> = record('QueueRequestDto', queueRequestDtoFields);

const readyRequestDtoFields = () => ({
  when_: called('When', dateTime),
  positionTicks: int,
  isPlaying: bool,
  playlistItemId: text,
});
export interface ReadyRequestDto extends RecordOf<typeof readyRequestDtoFields> {}
export const ReadyRequestDto: RecordType<ReadyRequestDto> = record('ReadyRequestDto', readyRequestDtoFields);

const removeFromPlaylistRequestDtoFields = () => ({
  playlistItemIds: list(text),
  clearPlaylist: bool,
  clearPlayingItem: bool,
});
export interface RemoveFromPlaylistRequestDto extends RecordOf<typeof removeFromPlaylistRequestDtoFields> {}
export const RemoveFromPlaylistRequestDto: RecordType<RemoveFromPlaylistRequestDto> = record(
  'RemoveFromPlaylistRequestDto',
  removeFromPlaylistRequestDtoFields,
);

const seekRequestDtoFields = () => ({
  positionTicks: int,
});
export interface SeekRequestDto extends RecordOf<typeof seekRequestDtoFields> {}
export const SeekRequestDto: RecordType<SeekRequestDto> = record('SeekRequestDto', seekRequestDtoFields);

const sendCommandFields = () => ({
  groupId: text,
  playlistItemId: text,
  when_: called('When', dateTime),
  positionTicks: int,
  command: SendCommandType,
  emittedAt: dateTime,
});
export interface SendCommand extends RecordOf<typeof sendCommandFields> {}
export const SendCommand: RecordType<SendCommand> = record('SendCommand', sendCommandFields);

const setPlaylistItemRequestDtoFields = () => ({
  playlistItemId: text,
});
export interface SetPlaylistItemRequestDto extends RecordOf<typeof setPlaylistItemRequestDtoFields> {}
export const SetPlaylistItemRequestDto: RecordType<SetPlaylistItemRequestDto> = record(
  'SetPlaylistItemRequestDto',
  setPlaylistItemRequestDtoFields,
);

const setRepeatModeRequestDtoFields = () => ({
  mode: GroupRepeatMode,
});
export interface SetRepeatModeRequestDto extends RecordOf<typeof setRepeatModeRequestDtoFields> {}
export const SetRepeatModeRequestDto: RecordType<SetRepeatModeRequestDto> = record(
  'SetRepeatModeRequestDto',
  setRepeatModeRequestDtoFields,
);

const setShuffleModeRequestDtoFields = () => ({
  mode: GroupShuffleMode,
});
export interface SetShuffleModeRequestDto extends RecordOf<typeof setShuffleModeRequestDtoFields> {}
export const SetShuffleModeRequestDto: RecordType<SetShuffleModeRequestDto> = record(
  'SetShuffleModeRequestDto',
  setShuffleModeRequestDtoFields,
);

const stringGroupUpdateFields = () => ({
  groupId: text,
  type: GroupUpdateType,
  data: text,
});
export interface StringGroupUpdate extends RecordOf<typeof stringGroupUpdateFields> {}
export const StringGroupUpdate: RecordType<StringGroupUpdate> = record('StringGroupUpdate', stringGroupUpdateFields);

const syncPlayQueueItemFields = () => ({
  itemId: text,
  playlistItemId: text,
});
export interface SyncPlayQueueItem extends RecordOf<typeof syncPlayQueueItemFields> {}
export const SyncPlayQueueItem: RecordType<SyncPlayQueueItem> = record('SyncPlayQueueItem', syncPlayQueueItemFields);

export const GroupQueueMode = enumeration('GroupQueueMode', () => ({
  queue: 'Queue',
  queueNext: 'QueueNext',
}));
export type GroupQueueMode = ValueOf<typeof GroupQueueMode>;

export const GroupRepeatMode = enumeration('GroupRepeatMode', () => ({
  repeatOne: 'RepeatOne',
  repeatAll: 'RepeatAll',
  repeatNone: 'RepeatNone',
}));
export type GroupRepeatMode = ValueOf<typeof GroupRepeatMode>;

export const GroupShuffleMode = enumeration('GroupShuffleMode', () => ({
  sorted: 'Sorted',
  shuffle: 'Shuffle',
}));
export type GroupShuffleMode = ValueOf<typeof GroupShuffleMode>;

export const GroupStateType = enumeration('GroupStateType', () => ({
  idle: 'Idle',
  waiting: 'Waiting',
  paused: 'Paused',
  playing: 'Playing',
}));
export type GroupStateType = ValueOf<typeof GroupStateType>;

export const GroupUpdateType = enumeration('GroupUpdateType', () => ({
  userJoined: 'UserJoined',
  userLeft: 'UserLeft',
  groupJoined: 'GroupJoined',
  groupLeft: 'GroupLeft',
  stateUpdate: 'StateUpdate',
  playQueue: 'PlayQueue',
  notInGroup: 'NotInGroup',
  groupDoesNotExist: 'GroupDoesNotExist',
  createGroupDenied: 'CreateGroupDenied',
  joinGroupDenied: 'JoinGroupDenied',
  libraryAccessDenied: 'LibraryAccessDenied',
}));
export type GroupUpdateType = ValueOf<typeof GroupUpdateType>;

export const PlayQueueUpdateReason = enumeration('PlayQueueUpdateReason', () => ({
  newPlaylist: 'NewPlaylist',
  setCurrentItem: 'SetCurrentItem',
  removeItems: 'RemoveItems',
  moveItem: 'MoveItem',
  queue: 'Queue',
  queueNext: 'QueueNext',
  nextItem: 'NextItem',
  previousItem: 'PreviousItem',
  repeatMode: 'RepeatMode',
  shuffleMode: 'ShuffleMode',
}));
export type PlayQueueUpdateReason = ValueOf<typeof PlayQueueUpdateReason>;

export const PlaybackRequestType = enumeration('PlaybackRequestType', () => ({
  play: 'Play',
  setPlaylistItem: 'SetPlaylistItem',
  removeFromPlaylist: 'RemoveFromPlaylist',
  movePlaylistItem: 'MovePlaylistItem',
  queue: 'Queue',
  unpause: 'Unpause',
  pause: 'Pause',
  stop: 'Stop',
  seek: 'Seek',
  buffer: 'Buffer',
  ready: 'Ready',
  nextItem: 'NextItem',
  previousItem: 'PreviousItem',
  setRepeatMode: 'SetRepeatMode',
  setShuffleMode: 'SetShuffleMode',
  ping: 'Ping',
  ignoreWait: 'IgnoreWait',
}));
export type PlaybackRequestType = ValueOf<typeof PlaybackRequestType>;

export const SendCommandType = enumeration('SendCommandType', () => ({
  unpause: 'Unpause',
  pause: 'Pause',
  stop: 'Stop',
  seek: 'Seek',
}));
export type SendCommandType = ValueOf<typeof SendCommandType>;
