/*
 * Describes the service's settings, jobs, caches, logs and status as data, both for answers and
 * for request bodies. Field functions supply the two halves of each record, the static type
 * through RecordOf and the runtime value through record. The cache answer is built from four
 * smaller records and the job record from two enumerations, all set below the functions that name
 * them. The functions must therefore stay functions: run at load time, they would reach constants
 * not yet initialised.
 */
import {
  bool,
  enumeration,
  list,
  number,
  type RecordOf,
  type RecordType,
  record,
  required,
  text,
  type ValueOf,
} from '../../../records';

/**
 * All three fields are required, unlike those of JellyfinSettings, which holds a list of these.
 * The sync answer uses the record as well, once alone and once in a list.
 */
const jellyfinLibraryFields = () => ({
  id: required(text),
  name: required(text),
  enabled: required(bool),
});
export interface JellyfinLibrary extends RecordOf<typeof jellyfinLibraryFields> {}
export const JellyfinLibrary: RecordType<JellyfinLibrary> = record('JellyfinLibrary', jellyfinLibraryFields);

/**
 * serverID ends in a capital D and has no called to tie it to another key, so the spelling is part
 * of the data and must be kept.
 */
const jellyfinSettingsFields = () => ({
  name: text,
  hostname: text,
  externalHostname: text,
  adminUser: text,
  adminPass: text,
  libraries: list(JellyfinLibrary),
  serverID: text,
});
export interface JellyfinSettings extends RecordOf<typeof jellyfinSettingsFields> {}
export const JellyfinSettings: RecordType<JellyfinSettings> = record('JellyfinSettings', jellyfinSettingsFields);

/**
 * type and interval take their values from the enumerations at the end of the module, while
 * nextExecutionTime stays text, so a caller that compares times must parse it first.
 */
const jobFields = () => ({
  id: text,
  type: JobTypeEnum,
  interval: JobIntervalEnum,
  name: text,
  nextExecutionTime: text,
  running: bool,
});
export interface Job extends RecordOf<typeof jobFields> {}
export const Job: RecordType<Job> = record('Job', jobFields);

/**
 * apiKey sits beside display options such as applicationTitle, so logging a whole MainSettings
 * logs the key as well.
 */
const mainSettingsFields = () => ({
  apiKey: text,
  appLanguage: text,
  applicationTitle: text,
  applicationUrl: text,
  trustProxy: bool,
  csrfProtection: bool,
  hideAvailable: bool,
  partialRequestsEnabled: bool,
  localLogin: bool,
  mediaServerType: number,
  newPlexLogin: bool,
  defaultPermissions: number,
});
export interface MainSettings extends RecordOf<typeof mainSettingsFields> {}
export const MainSettings: RecordType<MainSettings> = record('MainSettings', mainSettingsFields);

const publicSettingsFields = () => ({
  initialized: bool,
});
export interface PublicSettings extends RecordOf<typeof publicSettingsFields> {}
export const PublicSettings: RecordType<PublicSettings> = record('PublicSettings', publicSettingsFields);

const settingsAboutGet200ResponseFields = () => ({
  version: text,
  totalRequests: number,
  totalMediaItems: number,
  tz: text,
  appDataPath: text,
});
export interface SettingsAboutGet200Response extends RecordOf<typeof settingsAboutGet200ResponseFields> {}
export const SettingsAboutGet200Response: RecordType<SettingsAboutGet200Response> = record(
  'SettingsAboutGet200Response',
  settingsAboutGet200ResponseFields,
);

/**
 * A hit count is reached through apiCaches[0].stats.hits and the image count through
 * imageCache.tmdb.imageCount. No level is required, so each step on the way may be absent and
 * needs a check.
 */
const settingsCacheGet200ResponseFields = () => ({
  imageCache: SettingsCacheGet200ResponseImageCache,
  apiCaches: list(SettingsCacheGet200ResponseApiCachesInner),
});
export interface SettingsCacheGet200Response extends RecordOf<typeof settingsCacheGet200ResponseFields> {}
export const SettingsCacheGet200Response: RecordType<SettingsCacheGet200Response> = record(
  'SettingsCacheGet200Response',
  settingsCacheGet200ResponseFields,
);

const settingsCacheGet200ResponseApiCachesInnerFields = () => ({
  id: text,
  name: text,
  stats: SettingsCacheGet200ResponseApiCachesInnerStats,
});
export interface SettingsCacheGet200ResponseApiCachesInner
  extends RecordOf<typeof settingsCacheGet200ResponseApiCachesInnerFields> {}
export const SettingsCacheGet200ResponseApiCachesInner: RecordType<SettingsCacheGet200ResponseApiCachesInner> = record(
  'SettingsCacheGet200ResponseApiCachesInner',
  settingsCacheGet200ResponseApiCachesInnerFields,
);

const settingsCacheGet200ResponseApiCachesInnerStatsFields = () => ({
  hits: number,
  misses: number,
  keys: number,
  ksize: number,
  vsize: number,
});
export interface SettingsCacheGet200ResponseApiCachesInnerStats
  extends RecordOf<typeof settingsCacheGet200ResponseApiCachesInnerStatsFields> {}
export const SettingsCacheGet200ResponseApiCachesInnerStats: RecordType<SettingsCacheGet200ResponseApiCachesInnerStats> =
  record('SettingsCacheGet200ResponseApiCachesInnerStats', settingsCacheGet200ResponseApiCachesInnerStatsFields);

const settingsCacheGet200ResponseImageCacheFields = () => ({
  tmdb: SettingsCacheGet200ResponseImageCacheTmdb,
});
export interface SettingsCacheGet200ResponseImageCache
  extends RecordOf<typeof settingsCacheGet200ResponseImageCacheFields> {}
export const SettingsCacheGet200ResponseImageCache: RecordType<SettingsCacheGet200ResponseImageCache> = record(
  'SettingsCacheGet200ResponseImageCache',
  settingsCacheGet200ResponseImageCacheFields,
);

const settingsCacheGet200ResponseImageCacheTmdbFields = () => ({
  size: number,
  imageCount: number,
});
export interface SettingsCacheGet200ResponseImageCacheTmdb
  extends RecordOf<typeof settingsCacheGet200ResponseImageCacheTmdbFields> {}
export const SettingsCacheGet200ResponseImageCacheTmdb: RecordType<SettingsCacheGet200ResponseImageCacheTmdb> = record(
  'SettingsCacheGet200ResponseImageCacheTmdb',
  settingsCacheGet200ResponseImageCacheTmdbFields,
);

/**
 * progress and total are separate numbers, and a percentage is left to the caller: progress 3 with
 * total 12 gives 25, and a total of 0 must be caught before dividing. currentLibrary is not
 * required, so a reader must also cope without it.
 */
const settingsJellyfinSyncGet200ResponseFields = () => ({
  running: bool,
  progress: number,
  total: number,
  currentLibrary: JellyfinLibrary,
  libraries: list(JellyfinLibrary),
});
export interface SettingsJellyfinSyncGet200Response extends RecordOf<typeof settingsJellyfinSyncGet200ResponseFields> {}
export const SettingsJellyfinSyncGet200Response: RecordType<SettingsJellyfinSyncGet200Response> = record(
  'SettingsJellyfinSyncGet200Response',
  settingsJellyfinSyncGet200ResponseFields,
);

/**
 * cancel and start are independent flags; the type allows both or neither, so the caller must set
 * the one it means.
 */
const settingsJellyfinSyncPostRequestFields = () => ({
  cancel: bool,
  start: bool,
});
export interface SettingsJellyfinSyncPostRequest extends RecordOf<typeof settingsJellyfinSyncPostRequestFields> {}
export const SettingsJellyfinSyncPostRequest: RecordType<SettingsJellyfinSyncPostRequest> = record(
  'SettingsJellyfinSyncPostRequest',
  settingsJellyfinSyncPostRequestFields,
);

const settingsJobsJobIdSchedulePostRequestFields = () => ({
  schedule: text,
});
export interface SettingsJobsJobIdSchedulePostRequest
  extends RecordOf<typeof settingsJobsJobIdSchedulePostRequestFields> {}
export const SettingsJobsJobIdSchedulePostRequest: RecordType<SettingsJobsJobIdSchedulePostRequest> = record(
  'SettingsJobsJobIdSchedulePostRequest',
  settingsJobsJobIdSchedulePostRequestFields,
);

/**
 * This is a single log entry with no list around it; an answer of many entries needs list(...), as
 * getMovieGenres does with its own inner record.
 */
const settingsLogsGet200ResponseInnerFields = () => ({
  label: text,
  level: text,
  message: text,
  timestamp: text,
});
export interface SettingsLogsGet200ResponseInner extends RecordOf<typeof settingsLogsGet200ResponseInnerFields> {}
export const SettingsLogsGet200ResponseInner: RecordType<SettingsLogsGet200ResponseInner> = record(
  'SettingsLogsGet200ResponseInner',
  settingsLogsGet200ResponseInnerFields,
);

const statusAppdataGet200ResponseFields = () => ({
  appData: bool,
  appDataPath: text,
});
export interface StatusAppdataGet200Response extends RecordOf<typeof statusAppdataGet200ResponseFields> {}
export const StatusAppdataGet200Response: RecordType<StatusAppdataGet200Response> = record(
  'StatusAppdataGet200Response',
  statusAppdataGet200ResponseFields,
);

/**
 * getStatus in requestOperations answers with this record. The recorded-exchange test compares
 * version for answers that have neither movie nor id, so renaming that field breaks the check.
 */
const statusGet200ResponseFields = () => ({
  version: text,
  commitTag: text,
  updateAvailable: bool,
  commitsBehind: number,
  restartRequired: bool,
});
export interface StatusGet200Response extends RecordOf<typeof statusGet200ResponseFields> {}
export const StatusGet200Response: RecordType<StatusGet200Response> = record(
  'StatusGet200Response',
  statusGet200ResponseFields,
);

/**
 * Nothing here is required, so empty settings fit the type, and hostname and port must be checked
 * before an address is built from them.
 */
const tautulliSettingsFields = () => ({
  hostname: text,
  port: number,
  useSsl: bool,
  apiKey: text,
  externalUrl: text,
});
export interface TautulliSettings extends RecordOf<typeof tautulliSettingsFields> {}
export const TautulliSettings: RecordType<TautulliSettings> = record('TautulliSettings', tautulliSettingsFields);

/**
 * ValueOf derives the type from these entries, so a new interval is added here once and the type
 * follows.
 */
export const JobIntervalEnum = enumeration('JobIntervalEnum', () => ({
  short: 'short',
  long: 'long',
  fixed: 'fixed',
}));
export type JobIntervalEnum = ValueOf<typeof JobIntervalEnum>;

export const JobTypeEnum = enumeration('JobTypeEnum', () => ({
  process: 'process',
  command: 'command',
}));
export type JobTypeEnum = ValueOf<typeof JobTypeEnum>;
