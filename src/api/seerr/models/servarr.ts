/*
 * Describes the settings of Radarr and Sonarr servers, the bodies that test a connection to them,
 * and the profile, tag and series records that go with them. Each record comes from a function
 * that lists its fields: RecordOf reads that function's type, and record receives the function
 * itself, uncalled. The delay matters because some functions name constants set lower down. Larger
 * records take in the small ones by direct nesting or through list.
 */
import { bool, list, number, type RecordOf, type RecordType, record, required, text } from '../../../records';

/**
 * Eleven fields are wrapped in required; id and the four after it are not, so settings can be
 * written down without an id. Wrapping one of those five would force callers to supply it.
 */
const radarrSettingsFields = () => ({
  name: required(text),
  hostname: required(text),
  port: required(number),
  apiKey: required(text),
  useSsl: required(bool),
  activeProfileId: required(number),
  activeProfileName: required(text),
  activeDirectory: required(text),
  is4k: required(bool),
  minimumAvailability: required(text),
  isDefault: required(bool),
  id: number,
  baseUrl: text,
  externalUrl: text,
  syncEnabled: bool,
  preventSearch: bool,
});
export interface RadarrSettings extends RecordOf<typeof radarrSettingsFields> {}
export const RadarrSettings: RecordType<RadarrSettings> = record('RadarrSettings', radarrSettingsFields);

const servarrTagFields = () => ({
  id: number,
  label: text,
});
export interface ServarrTag extends RecordOf<typeof servarrTagFields> {}
export const ServarrTag: RecordType<ServarrTag> = record('ServarrTag', servarrTagFields);

/**
 * Shared by the Radarr and Sonarr service answers and by the Radarr test answer, so a change here
 * reaches all three.
 */
const serviceProfileFields = () => ({
  id: number,
  name: text,
});
export interface ServiceProfile extends RecordOf<typeof serviceProfileFields> {}
export const ServiceProfile: RecordType<ServiceProfile> = record('ServiceProfile', serviceProfileFields);

const serviceRadarrRadarrIdGet200ResponseFields = () => ({
  server: RadarrSettings,
  profiles: ServiceProfile,
});
export interface ServiceRadarrRadarrIdGet200Response
  extends RecordOf<typeof serviceRadarrRadarrIdGet200ResponseFields> {}
export const ServiceRadarrRadarrIdGet200Response: RecordType<ServiceRadarrRadarrIdGet200Response> = record(
  'ServiceRadarrRadarrIdGet200Response',
  serviceRadarrRadarrIdGet200ResponseFields,
);

/**
 * SonarrSettings is initialised near the end of the module. A plain object in place of this
 * function would read the constant too early and throw a ReferenceError on import.
 */
const serviceSonarrSonarrIdGet200ResponseFields = () => ({
  server: SonarrSettings,
  profiles: ServiceProfile,
});
export interface ServiceSonarrSonarrIdGet200Response
  extends RecordOf<typeof serviceSonarrSonarrIdGet200ResponseFields> {}
export const ServiceSonarrSonarrIdGet200Response: RecordType<ServiceSonarrSonarrIdGet200Response> = record(
  'ServiceSonarrSonarrIdGet200Response',
  serviceSonarrSonarrIdGet200ResponseFields,
);

const settingsRadarrTestPost200ResponseFields = () => ({
  profiles: list(ServiceProfile),
});
export interface SettingsRadarrTestPost200Response extends RecordOf<typeof settingsRadarrTestPost200ResponseFields> {}
export const SettingsRadarrTestPost200Response: RecordType<SettingsRadarrTestPost200Response> = record(
  'SettingsRadarrTestPost200Response',
  settingsRadarrTestPost200ResponseFields,
);

/**
 * The four connection fields have the same names and kinds as in RadarrSettings, and baseUrl is
 * likewise left unwrapped. A test body can therefore be picked out of full settings, without the
 * profile and directory that those settings demand.
 */
const settingsRadarrTestPostRequestFields = () => ({
  hostname: required(text),
  port: required(number),
  apiKey: required(text),
  useSsl: required(bool),
  baseUrl: text,
});
export interface SettingsRadarrTestPostRequest extends RecordOf<typeof settingsRadarrTestPostRequestFields> {}
export const SettingsRadarrTestPostRequest: RecordType<SettingsRadarrTestPostRequest> = record(
  'SettingsRadarrTestPostRequest',
  settingsRadarrTestPostRequestFields,
);

/**
 * Matches the Radarr test body field for field, yet is a separate record, so a field added to one
 * does not appear in the other.
 */
const settingsSonarrTestPostRequestFields = () => ({
  hostname: required(text),
  port: required(number),
  apiKey: required(text),
  useSsl: required(bool),
  baseUrl: text,
});
export interface SettingsSonarrTestPostRequest extends RecordOf<typeof settingsSonarrTestPostRequestFields> {}
export const SettingsSonarrTestPostRequest: RecordType<SettingsSonarrTestPostRequest> = record(
  'SettingsSonarrTestPostRequest',
  settingsSonarrTestPostRequestFields,
);

/**
 * No field is required, so code that reads a series must allow for each one being absent. The
 * records for images, seasons, ratings and addOptions are set further down, which works because
 * this function runs later. genres and tags are lists of plain text, so a tag here is not a
 * ServarrTag.
 */
const sonarrSeriesFields = () => ({
  title: text,
  sortTitle: text,
  seasonCount: number,
  status: text,
  overview: text,
  network: text,
  airTime: text,
  images: list(SonarrSeriesImagesInner),
  remotePoster: text,
  seasons: list(SonarrSeriesSeasonsInner),
  year: number,
  path: text,
  profileId: number,
  languageProfileId: number,
  seasonFolder: bool,
  monitored: bool,
  useSceneNumbering: bool,
  runtime: number,
  tvdbId: number,
  tvRageId: number,
  tvMazeId: number,
  firstAired: text,
  lastInfoSync: text,
  seriesType: text,
  cleanTitle: text,
  imdbId: text,
  titleSlug: text,
  certification: text,
  genres: list(text),
  tags: list(text),
  added: text,
  ratings: list(SonarrSeriesRatingsInner),
  qualityProfileId: number,
  id: number,
  rootFolderPath: text,
  addOptions: list(SonarrSeriesAddOptionsInner),
});
export interface SonarrSeries extends RecordOf<typeof sonarrSeriesFields> {}
export const SonarrSeries: RecordType<SonarrSeries> = record('SonarrSeries', sonarrSeriesFields);

/**
 * The series holds these flags in a list, so addOptions takes an array, as in [{
 * searchForMissingEpisodes: true }], and not a lone object.
 */
const sonarrSeriesAddOptionsInnerFields = () => ({
  ignoreEpisodesWithFiles: bool,
  ignoreEpisodesWithoutFiles: bool,
  searchForMissingEpisodes: bool,
});
export interface SonarrSeriesAddOptionsInner extends RecordOf<typeof sonarrSeriesAddOptionsInnerFields> {}
export const SonarrSeriesAddOptionsInner: RecordType<SonarrSeriesAddOptionsInner> = record(
  'SonarrSeriesAddOptionsInner',
  sonarrSeriesAddOptionsInnerFields,
);

const sonarrSeriesImagesInnerFields = () => ({
  coverType: text,
  url: text,
});
export interface SonarrSeriesImagesInner extends RecordOf<typeof sonarrSeriesImagesInnerFields> {}
export const SonarrSeriesImagesInner: RecordType<SonarrSeriesImagesInner> = record(
  'SonarrSeriesImagesInner',
  sonarrSeriesImagesInnerFields,
);

const sonarrSeriesRatingsInnerFields = () => ({
  votes: number,
  value: number,
});
export interface SonarrSeriesRatingsInner extends RecordOf<typeof sonarrSeriesRatingsInnerFields> {}
export const SonarrSeriesRatingsInner: RecordType<SonarrSeriesRatingsInner> = record(
  'SonarrSeriesRatingsInner',
  sonarrSeriesRatingsInnerFields,
);

/**
 * A season has its own monitored flag, apart from the one on the series that holds it.
 */
const sonarrSeriesSeasonsInnerFields = () => ({
  seasonNumber: number,
  monitored: bool,
});
export interface SonarrSeriesSeasonsInner extends RecordOf<typeof sonarrSeriesSeasonsInnerFields> {}
export const SonarrSeriesSeasonsInner: RecordType<SonarrSeriesSeasonsInner> = record(
  'SonarrSeriesSeasonsInner',
  sonarrSeriesSeasonsInnerFields,
);

/**
 * Compared with RadarrSettings, enableSeasonFolders takes the place of minimumAvailability among
 * the required fields, and five optional ones are added: a language profile and four for anime.
 * The two records share no base, so a setting common to both servers must be changed in each.
 */
const sonarrSettingsFields = () => ({
  name: required(text),
  hostname: required(text),
  port: required(number),
  apiKey: required(text),
  useSsl: required(bool),
  activeProfileId: required(number),
  activeProfileName: required(text),
  activeDirectory: required(text),
  is4k: required(bool),
  enableSeasonFolders: required(bool),
  isDefault: required(bool),
  id: number,
  baseUrl: text,
  activeLanguageProfileId: number,
  activeAnimeProfileId: number,
  activeAnimeLanguageProfileId: number,
  activeAnimeProfileName: text,
  activeAnimeDirectory: text,
  externalUrl: text,
  syncEnabled: bool,
  preventSearch: bool,
});
export interface SonarrSettings extends RecordOf<typeof sonarrSettingsFields> {}
export const SonarrSettings: RecordType<SonarrSettings> = record('SonarrSettings', sonarrSettingsFields);
