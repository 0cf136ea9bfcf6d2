import {
  int,
  list,
  map,
  oneOf,
  type RecordOf,
  type RecordType,
  text,
  type ValueOf,
  withDefault,
} from '../../../records';
import { enumeration, record } from '../declare';
import { UserDataChangeInfo } from './items';
import { LibraryUpdateInfo } from './library';
import { TimerEventInfo } from './livetv';
import { InstallationInfo, PluginInfo } from './plugins';
import { ActivityLogEntry } from './server';
import { GeneralCommand, PlayRequest, PlaystateRequest, SessionInfoDto } from './sessions';
import {
  GroupInfoDtoGroupUpdate,
  GroupStateUpdateGroupUpdate,
  PlayQueueUpdateGroupUpdate,
  SendCommand,
  StringGroupUpdate,
} from './syncplay';
import { TaskInfo, TaskResult } from './tasks';
import { UserDto } from './users';

const activityLogEntryMessageFields = () => ({
  data: list(ActivityLogEntry),
  messageId: text,
  messageType: withDefault(SessionMessageType, 'ActivityLogEntry'),
});
export interface ActivityLogEntryMessage extends RecordOf<typeof activityLogEntryMessageFields> {}
export const ActivityLogEntryMessage: RecordType<ActivityLogEntryMessage> = record(
  'ActivityLogEntryMessage',
  activityLogEntryMessageFields,
);

const activityLogEntryStartMessageFields = () => ({
  data: text,
  messageType: withDefault(SessionMessageType, 'ActivityLogEntryStart'),
});
export interface ActivityLogEntryStartMessage extends RecordOf<typeof activityLogEntryStartMessageFields> {}
export const ActivityLogEntryStartMessage: RecordType<ActivityLogEntryStartMessage> = record(
  'ActivityLogEntryStartMessage',
  activityLogEntryStartMessageFields,
);

const activityLogEntryStopMessageFields = () => ({
  messageType: withDefault(SessionMessageType, 'ActivityLogEntryStop'),
});
export interface ActivityLogEntryStopMessage extends RecordOf<typeof activityLogEntryStopMessageFields> {}
export const ActivityLogEntryStopMessage: RecordType<ActivityLogEntryStopMessage> = record(
  'ActivityLogEntryStopMessage',
  activityLogEntryStopMessageFields,
);

const forceKeepAliveMessageFields = () => ({
  data: int,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'ForceKeepAlive'),
});
export interface ForceKeepAliveMessage extends RecordOf<typeof forceKeepAliveMessageFields> {}
export const ForceKeepAliveMessage: RecordType<ForceKeepAliveMessage> = record(
  'ForceKeepAliveMessage',
  forceKeepAliveMessageFields,
);

const generalCommandMessageFields = () => ({
  data: GeneralCommand,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'GeneralCommand'),
});
export interface GeneralCommandMessage extends RecordOf<typeof generalCommandMessageFields> {}
export const GeneralCommandMessage: RecordType<GeneralCommandMessage> = record(
  'GeneralCommandMessage',
  generalCommandMessageFields,
);

const inboundKeepAliveMessageFields = () => ({
  messageType: withDefault(SessionMessageType, 'KeepAlive'),
});
export interface InboundKeepAliveMessage extends RecordOf<typeof inboundKeepAliveMessageFields> {}
export const InboundKeepAliveMessage: RecordType<InboundKeepAliveMessage> = record(
  'InboundKeepAliveMessage',
  inboundKeepAliveMessageFields,
);

const libraryChangedMessageFields = () => ({
  data: LibraryUpdateInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'LibraryChanged'),
});
export interface LibraryChangedMessage extends RecordOf<typeof libraryChangedMessageFields> {}
export const LibraryChangedMessage: RecordType<LibraryChangedMessage> = record(
  'LibraryChangedMessage',
  libraryChangedMessageFields,
);

const outboundKeepAliveMessageFields = () => ({
  messageId: text,
  messageType: withDefault(SessionMessageType, 'KeepAlive'),
});
export interface OutboundKeepAliveMessage extends RecordOf<typeof outboundKeepAliveMessageFields> {}
export const OutboundKeepAliveMessage: RecordType<OutboundKeepAliveMessage> = record(
  'OutboundKeepAliveMessage',
  outboundKeepAliveMessageFields,
);

const playMessageFields = () => ({
  data: PlayRequest,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'Play'),
});
export interface PlayMessage extends RecordOf<typeof playMessageFields> {}
export const PlayMessage: RecordType<PlayMessage> = record('PlayMessage', playMessageFields);

const playstateMessageFields = () => ({
  data: PlaystateRequest,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'Playstate'),
});
export interface PlaystateMessage extends RecordOf<typeof playstateMessageFields> {}
export const PlaystateMessage: RecordType<PlaystateMessage> = record('PlaystateMessage', playstateMessageFields);

const pluginInstallationCancelledMessageFields = () => ({
  data: InstallationInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'PackageInstallationCancelled'),
});
export interface PluginInstallationCancelledMessage extends RecordOf<typeof pluginInstallationCancelledMessageFields> {}
export const PluginInstallationCancelledMessage: RecordType<PluginInstallationCancelledMessage> = record(
  'PluginInstallationCancelledMessage',
  pluginInstallationCancelledMessageFields,
);

const pluginInstallationCompletedMessageFields = () => ({
  data: InstallationInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'PackageInstallationCompleted'),
});
export interface PluginInstallationCompletedMessage extends RecordOf<typeof pluginInstallationCompletedMessageFields> {}
export const PluginInstallationCompletedMessage: RecordType<PluginInstallationCompletedMessage> = record(
  'PluginInstallationCompletedMessage',
  pluginInstallationCompletedMessageFields,
);

const pluginInstallationFailedMessageFields = () => ({
  data: InstallationInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'PackageInstallationFailed'),
});
export interface PluginInstallationFailedMessage extends RecordOf<typeof pluginInstallationFailedMessageFields> {}
export const PluginInstallationFailedMessage: RecordType<PluginInstallationFailedMessage> = record(
  'PluginInstallationFailedMessage',
  pluginInstallationFailedMessageFields,
);

const pluginInstallingMessageFields = () => ({
  data: InstallationInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'PackageInstalling'),
});
export interface PluginInstallingMessage extends RecordOf<typeof pluginInstallingMessageFields> {}
export const PluginInstallingMessage: RecordType<PluginInstallingMessage> = record(
  'PluginInstallingMessage',
  pluginInstallingMessageFields,
);

const pluginUninstalledMessageFields = () => ({
  data: PluginInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'PackageUninstalled'),
});
export interface PluginUninstalledMessage extends RecordOf<typeof pluginUninstalledMessageFields> {}
export const PluginUninstalledMessage: RecordType<PluginUninstalledMessage> = record(
  'PluginUninstalledMessage',
  pluginUninstalledMessageFields,
);

const refreshProgressMessageFields = () => ({
  data: map(text),
  messageId: text,
  messageType: withDefault(SessionMessageType, 'RefreshProgress'),
});
export interface RefreshProgressMessage extends RecordOf<typeof refreshProgressMessageFields> {}
export const RefreshProgressMessage: RecordType<RefreshProgressMessage> = record(
  'RefreshProgressMessage',
  refreshProgressMessageFields,
);

const restartRequiredMessageFields = () => ({
  messageId: text,
  messageType: withDefault(SessionMessageType, 'RestartRequired'),
});
export interface RestartRequiredMessage extends RecordOf<typeof restartRequiredMessageFields> {}
export const RestartRequiredMessage: RecordType<RestartRequiredMessage> = record(
  'RestartRequiredMessage',
  restartRequiredMessageFields,
);

const scheduledTaskEndedMessageFields = () => ({
  data: TaskResult,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'ScheduledTaskEnded'),
});
export interface ScheduledTaskEndedMessage extends RecordOf<typeof scheduledTaskEndedMessageFields> {}
export const ScheduledTaskEndedMessage: RecordType<ScheduledTaskEndedMessage> = record(
  'ScheduledTaskEndedMessage',
  scheduledTaskEndedMessageFields,
);

const scheduledTasksInfoMessageFields = () => ({
  data: list(TaskInfo),
  messageId: text,
  messageType: withDefault(SessionMessageType, 'ScheduledTasksInfo'),
});
export interface ScheduledTasksInfoMessage extends RecordOf<typeof scheduledTasksInfoMessageFields> {}
export const ScheduledTasksInfoMessage: RecordType<ScheduledTasksInfoMessage> = record(
  'ScheduledTasksInfoMessage',
  scheduledTasksInfoMessageFields,
);

const scheduledTasksInfoStartMessageFields = () => ({
  data: text,
  messageType: withDefault(SessionMessageType, 'ScheduledTasksInfoStart'),
});
export interface ScheduledTasksInfoStartMessage extends RecordOf<typeof scheduledTasksInfoStartMessageFields> {}
export const ScheduledTasksInfoStartMessage: RecordType<ScheduledTasksInfoStartMessage> = record(
  'ScheduledTasksInfoStartMessage',
  scheduledTasksInfoStartMessageFields,
);

const scheduledTasksInfoStopMessageFields = () => ({
  messageType: withDefault(SessionMessageType, 'ScheduledTasksInfoStop'),
});
export interface ScheduledTasksInfoStopMessage extends RecordOf<typeof scheduledTasksInfoStopMessageFields> {}
export const ScheduledTasksInfoStopMessage: RecordType<ScheduledTasksInfoStopMessage> = record(
  'ScheduledTasksInfoStopMessage',
  scheduledTasksInfoStopMessageFields,
);

const seriesTimerCancelledMessageFields = () => ({
  data: TimerEventInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'SeriesTimerCancelled'),
});
export interface SeriesTimerCancelledMessage extends RecordOf<typeof seriesTimerCancelledMessageFields> {}
export const SeriesTimerCancelledMessage: RecordType<SeriesTimerCancelledMessage> = record(
  'SeriesTimerCancelledMessage',
  seriesTimerCancelledMessageFields,
);

const seriesTimerCreatedMessageFields = () => ({
  data: TimerEventInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'SeriesTimerCreated'),
});
export interface SeriesTimerCreatedMessage extends RecordOf<typeof seriesTimerCreatedMessageFields> {}
export const SeriesTimerCreatedMessage: RecordType<SeriesTimerCreatedMessage> = record(
  'SeriesTimerCreatedMessage',
  seriesTimerCreatedMessageFields,
);

const serverRestartingMessageFields = () => ({
  messageId: text,
  messageType: withDefault(SessionMessageType, 'ServerRestarting'),
});
export interface ServerRestartingMessage extends RecordOf<typeof serverRestartingMessageFields> {}
export const ServerRestartingMessage: RecordType<ServerRestartingMessage> = record(
  'ServerRestartingMessage',
  serverRestartingMessageFields,
);

const serverShuttingDownMessageFields = () => ({
  messageId: text,
  messageType: withDefault(SessionMessageType, 'ServerShuttingDown'),
});
export interface ServerShuttingDownMessage extends RecordOf<typeof serverShuttingDownMessageFields> {}
export const ServerShuttingDownMessage: RecordType<ServerShuttingDownMessage> = record(
  'ServerShuttingDownMessage',
  serverShuttingDownMessageFields,
);

const sessionsMessageFields = () => ({
  data: list(SessionInfoDto),
  messageId: text,
  messageType: withDefault(SessionMessageType, 'Sessions'),
});
export interface SessionsMessage extends RecordOf<typeof sessionsMessageFields> {}
export const SessionsMessage: RecordType<SessionsMessage> = record('SessionsMessage', sessionsMessageFields);

const sessionsStartMessageFields = () => ({
  data: text,
  messageType: withDefault(SessionMessageType, 'SessionsStart'),
});
export interface SessionsStartMessage extends RecordOf<typeof sessionsStartMessageFields> {}
export const SessionsStartMessage: RecordType<SessionsStartMessage> = record(
  'SessionsStartMessage',
  sessionsStartMessageFields,
);

const sessionsStopMessageFields = () => ({
  messageType: withDefault(SessionMessageType, 'SessionsStop'),
});
export interface SessionsStopMessage extends RecordOf<typeof sessionsStopMessageFields> {}
export const SessionsStopMessage: RecordType<SessionsStopMessage> = record(
  'SessionsStopMessage',
  sessionsStopMessageFields,
);

const syncPlayCommandMessageFields = () => ({
  data: SendCommand,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'SyncPlayCommand'),
});
export interface SyncPlayCommandMessage extends RecordOf<typeof syncPlayCommandMessageFields> {}
export const SyncPlayCommandMessage: RecordType<SyncPlayCommandMessage> = record(
  'SyncPlayCommandMessage',
  syncPlayCommandMessageFields,
);

const syncPlayGroupUpdateCommandMessageFields = () => ({
  data: GroupUpdate,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'SyncPlayGroupUpdate'),
});
export interface SyncPlayGroupUpdateCommandMessage extends RecordOf<typeof syncPlayGroupUpdateCommandMessageFields> {}
export const SyncPlayGroupUpdateCommandMessage: RecordType<SyncPlayGroupUpdateCommandMessage> = record(
  'SyncPlayGroupUpdateCommandMessage',
  syncPlayGroupUpdateCommandMessageFields,
);

const timerCancelledMessageFields = () => ({
  data: TimerEventInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'TimerCancelled'),
});
export interface TimerCancelledMessage extends RecordOf<typeof timerCancelledMessageFields> {}
export const TimerCancelledMessage: RecordType<TimerCancelledMessage> = record(
  'TimerCancelledMessage',
  timerCancelledMessageFields,
);

const timerCreatedMessageFields = () => ({
  data: TimerEventInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'TimerCreated'),
});
export interface TimerCreatedMessage extends RecordOf<typeof timerCreatedMessageFields> {}
export const TimerCreatedMessage: RecordType<TimerCreatedMessage> = record(
  'TimerCreatedMessage',
  timerCreatedMessageFields,
);

const userDataChangedMessageFields = () => ({
  data: UserDataChangeInfo,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'UserDataChanged'),
});
export interface UserDataChangedMessage extends RecordOf<typeof userDataChangedMessageFields> {}
export const UserDataChangedMessage: RecordType<UserDataChangedMessage> = record(
  'UserDataChangedMessage',
  userDataChangedMessageFields,
);

const userDeletedMessageFields = () => ({
  data: text,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'UserDeleted'),
});
export interface UserDeletedMessage extends RecordOf<typeof userDeletedMessageFields> {}
export const UserDeletedMessage: RecordType<UserDeletedMessage> = record(
  'UserDeletedMessage',
  userDeletedMessageFields,
);

const userUpdatedMessageFields = () => ({
  data: UserDto,
  messageId: text,
  messageType: withDefault(SessionMessageType, 'UserUpdated'),
});
export interface UserUpdatedMessage extends RecordOf<typeof userUpdatedMessageFields> {}
export const UserUpdatedMessage: RecordType<UserUpdatedMessage> = record(
  'UserUpdatedMessage',
  userUpdatedMessageFields,
);

export const GroupUpdate = oneOf(
  'GroupUpdate',
  () => ({
    GroupDoesNotExist: StringGroupUpdate,
    GroupJoined: GroupInfoDtoGroupUpdate,
    GroupLeft: StringGroupUpdate,
    LibraryAccessDenied: StringGroupUpdate,
    NotInGroup: StringGroupUpdate,
    PlayQueue: PlayQueueUpdateGroupUpdate,
    StateUpdate: GroupStateUpdateGroupUpdate,
    UserJoined: StringGroupUpdate,
    UserLeft: StringGroupUpdate,
  }),
  'Type',
);
export type GroupUpdate = ValueOf<typeof GroupUpdate>;

export const InboundWebSocketMessage = oneOf(
  'InboundWebSocketMessage',
  () => ({
    ActivityLogEntryStart: ActivityLogEntryStartMessage,
    ActivityLogEntryStop: ActivityLogEntryStopMessage,
    KeepAlive: InboundKeepAliveMessage,
    ScheduledTasksInfoStart: ScheduledTasksInfoStartMessage,
    ScheduledTasksInfoStop: ScheduledTasksInfoStopMessage,
    SessionsStart: SessionsStartMessage,
    SessionsStop: SessionsStopMessage,
  }),
  'MessageType',
);
export type InboundWebSocketMessage = ValueOf<typeof InboundWebSocketMessage>;

export const OutboundWebSocketMessage = oneOf(
  'OutboundWebSocketMessage',
  () => ({
    ActivityLogEntry: ActivityLogEntryMessage,
    ForceKeepAlive: ForceKeepAliveMessage,
    GeneralCommand: GeneralCommandMessage,
    KeepAlive: OutboundKeepAliveMessage,
    LibraryChanged: LibraryChangedMessage,
    PackageInstallationCancelled: PluginInstallationCancelledMessage,
    PackageInstallationCompleted: PluginInstallationCompletedMessage,
    PackageInstallationFailed: PluginInstallationFailedMessage,
    PackageInstalling: PluginInstallingMessage,
    PackageUninstalled: PluginUninstalledMessage,
    Play: PlayMessage,
    Playstate: PlaystateMessage,
    RefreshProgress: RefreshProgressMessage,
    RestartRequired: RestartRequiredMessage,
    ScheduledTaskEnded: ScheduledTaskEndedMessage,
    ScheduledTasksInfo: ScheduledTasksInfoMessage,
    SeriesTimerCancelled: SeriesTimerCancelledMessage,
    SeriesTimerCreated: SeriesTimerCreatedMessage,
    ServerRestarting: ServerRestartingMessage,
    ServerShuttingDown: ServerShuttingDownMessage,
    Sessions: SessionsMessage,
    SyncPlayCommand: SyncPlayCommandMessage,
    SyncPlayGroupUpdate: SyncPlayGroupUpdateCommandMessage,
    TimerCancelled: TimerCancelledMessage,
    TimerCreated: TimerCreatedMessage,
    UserDataChanged: UserDataChangedMessage,
    UserDeleted: UserDeletedMessage,
    UserUpdated: UserUpdatedMessage,
  }),
  'MessageType',
);
export type OutboundWebSocketMessage = ValueOf<typeof OutboundWebSocketMessage>;

export const WebSocketMessage = oneOf(
  'WebSocketMessage',
  () => ({
    ActivityLogEntry: ActivityLogEntryMessage,
    ForceKeepAlive: ForceKeepAliveMessage,
    GeneralCommand: GeneralCommandMessage,
    KeepAlive: OutboundKeepAliveMessage,
    LibraryChanged: LibraryChangedMessage,
    PackageInstallationCancelled: PluginInstallationCancelledMessage,
    PackageInstallationCompleted: PluginInstallationCompletedMessage,
    PackageInstallationFailed: PluginInstallationFailedMessage,
    PackageInstalling: PluginInstallingMessage,
    PackageUninstalled: PluginUninstalledMessage,
    Play: PlayMessage,
    Playstate: PlaystateMessage,
    RefreshProgress: RefreshProgressMessage,
    RestartRequired: RestartRequiredMessage,
    ScheduledTaskEnded: ScheduledTaskEndedMessage,
    ScheduledTasksInfo: ScheduledTasksInfoMessage,
    SeriesTimerCancelled: SeriesTimerCancelledMessage,
    SeriesTimerCreated: SeriesTimerCreatedMessage,
    ServerRestarting: ServerRestartingMessage,
    ServerShuttingDown: ServerShuttingDownMessage,
    Sessions: SessionsMessage,
    SyncPlayCommand: SyncPlayCommandMessage,
    SyncPlayGroupUpdate: SyncPlayGroupUpdateCommandMessage,
    TimerCancelled: TimerCancelledMessage,
    TimerCreated: TimerCreatedMessage,
    UserDataChanged: UserDataChangedMessage,
    UserDeleted: UserDeletedMessage,
    UserUpdated: UserUpdatedMessage,
    InboundWebSocketMessage: InboundWebSocketMessage,
    OutboundWebSocketMessage: OutboundWebSocketMessage,
  }),
  'MessageType',
);
export type WebSocketMessage = ValueOf<typeof WebSocketMessage>;

export const SessionMessageType = enumeration('SessionMessageType', () => ({
  forceKeepAlive: 'ForceKeepAlive',
  generalCommand: 'GeneralCommand',
  userDataChanged: 'UserDataChanged',
  sessions: 'Sessions',
  play: 'Play',
  syncPlayCommand: 'SyncPlayCommand',
  syncPlayGroupUpdate: 'SyncPlayGroupUpdate',
  playstate: 'Playstate',
  restartRequired: 'RestartRequired',
  serverShuttingDown: 'ServerShuttingDown',
  serverRestarting: 'ServerRestarting',
  libraryChanged: 'LibraryChanged',
  userDeleted: 'UserDeleted',
  userUpdated: 'UserUpdated',
  seriesTimerCreated: 'SeriesTimerCreated',
  timerCreated: 'TimerCreated',
  seriesTimerCancelled: 'SeriesTimerCancelled',
  timerCancelled: 'TimerCancelled',
  refreshProgress: 'RefreshProgress',
  scheduledTaskEnded: 'ScheduledTaskEnded',
  packageInstallationCancelled: 'PackageInstallationCancelled',
  packageInstallationFailed: 'PackageInstallationFailed',
  packageInstallationCompleted: 'PackageInstallationCompleted',
  packageInstalling: 'PackageInstalling',
  packageUninstalled: 'PackageUninstalled',
  activityLogEntry: 'ActivityLogEntry',
  scheduledTasksInfo: 'ScheduledTasksInfo',
  activityLogEntryStart: 'ActivityLogEntryStart',
  activityLogEntryStop: 'ActivityLogEntryStop',
  sessionsStart: 'SessionsStart',
  sessionsStop: 'SessionsStop',
  scheduledTasksInfoStart: 'ScheduledTasksInfoStart',
  scheduledTasksInfoStop: 'ScheduledTasksInfoStop',
  keepAlive: 'KeepAlive',
}));
export type SessionMessageType = ValueOf<typeof SessionMessageType>;
