import {
  bool,
  dateTime,
  int,
  list,
  map,
  number,
  type RecordOf,
  type RecordType,
  required,
  text,
  type ValueOf,
  withDefault,
} from '../../../records';
import { enumeration, record } from '../declare';
import { SortOrder } from './shared';

const accessScheduleFields = () => ({
  id: int,
  userId: text,
  dayOfWeek: DynamicDayOfWeek,
  startHour: number,
  endHour: number,
});
export interface AccessSchedule extends RecordOf<typeof accessScheduleFields> {}
export const AccessSchedule: RecordType<AccessSchedule> = record('AccessSchedule', accessScheduleFields);

const createUserByNameFields = () => ({
  name: required(text),
  password: text,
});
export interface CreateUserByName extends RecordOf<typeof createUserByNameFields> {}
export const CreateUserByName: RecordType<CreateUserByName> = record('CreateUserByName', createUserByNameFields);

const displayPreferencesDtoFields = () => ({
  id: text,
  viewType: text,
  sortBy: text,
  indexBy: text,
  rememberIndexing: bool,
  primaryImageHeight: int,
  primaryImageWidth: int,
  customPrefs: map(text),
  scrollDirection: ScrollDirection,
  showBackdrop: bool,
  rememberSorting: bool,
  sortOrder: SortOrder,
  showSidebar: bool,
  client: text,
});
export interface DisplayPreferencesDto extends RecordOf<typeof displayPreferencesDtoFields> {}
export const DisplayPreferencesDto: RecordType<DisplayPreferencesDto> = record(
  'DisplayPreferencesDto',
  displayPreferencesDtoFields,
);

const updateUserPasswordFields = () => ({
  currentPassword: text,
  currentPw: text,
  newPw: text,
  resetPassword: bool,
});
export interface UpdateUserPassword extends RecordOf<typeof updateUserPasswordFields> {}
export const UpdateUserPassword: RecordType<UpdateUserPassword> = record(
  'UpdateUserPassword',
  updateUserPasswordFields,
);

const userConfigurationFields = () => ({
  audioLanguagePreference: text,
  playDefaultAudioTrack: bool,
  subtitleLanguagePreference: text,
  displayMissingEpisodes: bool,
  groupedFolders: list(text),
  subtitleMode: SubtitlePlaybackMode,
  displayCollectionsView: bool,
  enableLocalPassword: bool,
  orderedViews: list(text),
  latestItemsExcludes: list(text),
  myMediaExcludes: list(text),
  hidePlayedInLatest: bool,
  rememberAudioSelections: bool,
  rememberSubtitleSelections: bool,
  enableNextEpisodeAutoPlay: bool,
  castReceiverId: text,
});
export interface UserConfiguration extends RecordOf<typeof userConfigurationFields> {}
export const UserConfiguration: RecordType<UserConfiguration> = record('UserConfiguration', userConfigurationFields);

const userDtoFields = () => ({
  name: text,
  serverId: text,
  serverName: text,
  id: text,
  primaryImageTag: text,
  hasPassword: bool,
  hasConfiguredPassword: bool,
  hasConfiguredEasyPassword: bool,
  enableAutoLogin: bool,
  lastLoginDate: dateTime,
  lastActivityDate: dateTime,
  configuration: UserConfiguration,
  policy: UserPolicy,
  primaryImageAspectRatio: number,
});
export interface UserDto extends RecordOf<typeof userDtoFields> {}
export const UserDto: RecordType<UserDto> = record('UserDto', userDtoFields);

const userPolicyFields = () => ({
  authenticationProviderId: required(text),
  passwordResetProviderId: required(text),
  isAdministrator: bool,
  isHidden: bool,
  enableCollectionManagement: withDefault(bool, false),
  enableSubtitleManagement: withDefault(bool, false),
  enableLyricManagement: withDefault(bool, false),
  isDisabled: bool,
  maxParentalRating: int,
  blockedTags: list(text),
  allowedTags: list(text),
  enableUserPreferenceAccess: bool,
  accessSchedules: list(AccessSchedule),
  blockUnratedItems: list(UnratedItem),
  enableRemoteControlOfOtherUsers: bool,
  enableSharedDeviceControl: bool,
  enableRemoteAccess: bool,
  enableLiveTvManagement: bool,
  enableLiveTvAccess: bool,
  enableMediaPlayback: bool,
  enableAudioPlaybackTranscoding: bool,
  enableVideoPlaybackTranscoding: bool,
  enablePlaybackRemuxing: bool,
  forceRemoteSourceTranscoding: bool,
  enableContentDeletion: bool,
  enableContentDeletionFromFolders: list(text),
  enableContentDownloading: bool,
  enableSyncTranscoding: bool,
  enableMediaConversion: bool,
  enabledDevices: list(text),
  enableAllDevices: bool,
  enabledChannels: list(text),
  enableAllChannels: bool,
  enabledFolders: list(text),
  enableAllFolders: bool,
  invalidLoginAttemptCount: int,
  loginAttemptsBeforeLockout: int,
  maxActiveSessions: int,
  enablePublicSharing: bool,
  blockedMediaFolders: list(text),
  blockedChannels: list(text),
  remoteClientBitrateLimit: int,
  syncPlayAccess: SyncPlayUserAccessType,
});
export interface UserPolicy extends RecordOf<typeof userPolicyFields> {}
export const UserPolicy: RecordType<UserPolicy> = record('UserPolicy', userPolicyFields);

export const DynamicDayOfWeek = enumeration('DynamicDayOfWeek', () => ({
  sunday: 'Sunday',
  monday: 'Monday',
  tuesday: 'Tuesday',
  wednesday: 'Wednesday',
  thursday: 'Thursday',
  friday: 'Friday',
  saturday: 'Saturday',
  everyday: 'Everyday',
  weekday: 'Weekday',
  weekend: 'Weekend',
}));
export type DynamicDayOfWeek = ValueOf<typeof DynamicDayOfWeek>;

export const ScrollDirection = enumeration('ScrollDirection', () => ({
  horizontal: 'Horizontal',
  vertical: 'Vertical',
}));
export type ScrollDirection = ValueOf<typeof ScrollDirection>;

export const SubtitlePlaybackMode = enumeration('SubtitlePlaybackMode', () => ({
  default_: 'Default',
  always: 'Always',
  onlyForced: 'OnlyForced',
  none: 'None',
  smart: 'Smart',
}));
export type SubtitlePlaybackMode = ValueOf<typeof SubtitlePlaybackMode>;

export const SyncPlayUserAccessType = enumeration('SyncPlayUserAccessType', () => ({
  createAndJoinGroups: 'CreateAndJoinGroups',
  joinGroups: 'JoinGroups',
  none: 'None',
}));
export type SyncPlayUserAccessType = ValueOf<typeof SyncPlayUserAccessType>;

export const UnratedItem = enumeration('UnratedItem', () => ({
  movie: 'Movie',
  trailer: 'Trailer',
  series: 'Series',
  music: 'Music',
  book: 'Book',
  liveTvChannel: 'LiveTvChannel',
  liveTvProgram: 'LiveTvProgram',
  channelContent: 'ChannelContent',
  other: 'Other',
}));
export type UnratedItem = ValueOf<typeof UnratedItem>;
