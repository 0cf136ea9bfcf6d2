import {
  boolean,
  type Column,
  dateTime,
  integer,
  key,
  keyOf,
  oneOf,
  real,
  required,
  secret,
  text,
  unique,
} from './columns';

/** By the names of the fields in a row. The column of "serverName" is called "server_name", and so are the tables. */
export type Columns = Record<string, Column>;

const serverInfo = {
  id: key,
  /** The server's own id. */
  reference: text,
  serverName: text,
  version: text,
  productName: text,
  operatingSystem: text,
  startupWizardCompleted: boolean,
  publicAddress: text,
  jellyseerrAddress: text,
  isDefault: boolean,
};

const userPolicy = {
  id: key,
  isAdministrator: boolean,
  isHidden: boolean,
  isDisabled: boolean,
  maxParentalRating: integer,
  blockedTags: text,
  enableUserPreferenceAccess: boolean,
  accessSchedules: text,
  blockUnratedItems: text,
  enableRemoteControlOfOtherUsers: boolean,
  enableSharedDeviceControl: boolean,
  enableRemoteAccess: boolean,
  enableLiveTvManagement: boolean,
  enableLiveTvAccess: boolean,
  enableMediaPlayback: boolean,
  enableAudioPlaybackTranscoding: boolean,
  enableVideoPlaybackTranscoding: boolean,
  enablePlaybackRemuxing: boolean,
  forceRemoteSourceTranscoding: boolean,
  enableContentDeletion: boolean,
  enableContentDeletionFromFolders: text,
  enableContentDownloading: boolean,
  enableSyncTranscoding: boolean,
  enableMediaConversion: boolean,
  enabledDevices: text,
  enableAllDevices: boolean,
  enabledChannels: text,
  enableAllChannels: boolean,
  enabledFolders: text,
  enableAllFolders: boolean,
  invalidLoginAttemptCount: integer,
  loginAttemptsBeforeLockout: integer,
  maxActiveSessions: integer,
  enablePublicSharing: boolean,
  blockedMediaFolders: text,
  blockedChannels: text,
  remoteClientBitrateLimit: integer,
  authenticationProviderId: text,
  passwordResetProviderId: text,
  syncPlayAccess: text,
};

const userConfiguration = {
  id: key,
  audioLanguagePreference: text,
  playDefaultAudioTrack: boolean,
  subtitleLanguagePreference: text,
  displayMissingEpisodes: boolean,
  groupedFolders: text,
  subtitleMode: text,
  displayCollectionsView: boolean,
  enableLocalPassword: boolean,
  orderedViews: text,
  latestItemsExcludes: text,
  myMediaExcludes: text,
  hidePlayedInLatest: boolean,
  rememberAudioSelections: boolean,
  rememberSubtitleSelections: boolean,
  enableNextEpisodeAutoPlay: boolean,
};

const user = {
  name: text,
  serverId: text,
  serverName: text,
  id: unique(text),
  primaryImageTag: text,
  hasPassword: boolean,
  hasConfiguredPassword: boolean,
  hasConfiguredEasyPassword: boolean,
  enableAutoLogin: boolean,
  lastLoginDate: dateTime,
  lastActivityDate: dateTime,
  policy: keyOf('user_policy'),
  configuration: keyOf('user_configuration'),
  primaryImageAspectRatio: real,
  jellyseerrCookie: secret,
  traktRefreshToken: secret,
};

const tmdbJellyfin = {
  id: key,
  tmdbId: required(text),
  jellyfinId: text,
  serverUrl: required(text),
  createdAt: required(dateTime),
};

const accessToken = {
  /** The user's id on the media server. */
  id: required(unique(text)),
  accessToken: secret,
};

const itemMeta = {
  id: key,
  itemId: unique(text),
  /** In milliseconds. */
  lastKnownPosition: required(integer),
  /** The downloaded item's record, as JSON text. */
  metaData: text,
};

const bookAnnotation = {
  id: key,
  /** The place in the book, as its reader writes it. */
  datasourceReference: required(text),
  bookId: required(text),
  /** The `reference` of the book's server. */
  serverId: required(text),
  userId: required(text),
  title: required(text),
  content: required(text),
  htmlContent: text,
  highlightColorHex: text,
  pageNumber: required(integer),
  type: required(oneOf('bookmark', 'note')),
  createdAt: required(dateTime),
};

/**
 * All tables, in the order in which they are created. Policies, configurations and `tmdbJellyfin` stay empty: older
 * versions of the app used them.
 */
export const TABLES = {
  serverInfo,
  userPolicy,
  userConfiguration,
  user,
  tmdbJellyfin,
  accessToken,
  itemMeta,
  bookAnnotation,
} satisfies Record<string, Columns>;

export interface ServerInfoData extends RowOf<typeof serverInfo> {}
export interface UserData extends RowOf<typeof user> {}
export interface AccessTokenData extends RowOf<typeof accessToken> {}
export interface ItemMetaData extends RowOf<typeof itemMeta> {}
export interface BookAnnotationData extends RowOf<typeof bookAnnotation> {}

type RowOf<C extends Columns> = {
  readonly [Field in RequiredFields<C>]: ValueOf<C[Field]>;
} & {
  readonly [Field in Exclude<keyof C, RequiredFields<C>>]?: ValueOf<C[Field]>;
};
type RequiredFields<C extends Columns> = {
  [Field in keyof C]: C[Field]['isRequired'] extends true ? Field : never;
}[keyof C];
type ValueOf<C> = C extends Column<infer Value> ? Value : never;
