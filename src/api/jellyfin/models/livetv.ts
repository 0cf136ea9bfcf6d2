import {
  bool,
  called,
  dateTime,
  int,
  list,
  map,
  type RecordOf,
  type RecordType,
  required,
  text,
  type ValueOf,
  withDefault,
} from '../../../records';
import { enumeration, record } from '../declare';
import { BaseItemDto } from './items';
import { NameIdPair, NameValuePair } from './server';
import { DayOfWeek, ImageType, SortOrder } from './shared';

const channelFeaturesFields = () => ({
  name: text,
  id: text,
  canSearch: bool,
  mediaTypes: list(ChannelMediaType),
  contentTypes: list(ChannelMediaContentType),
  maxPageSize: int,
  autoRefreshLevels: int,
  defaultSortFields: list(ChannelItemSortField),
  supportsSortOrderToggle: bool,
  supportsLatestMedia: bool,
  canFilter: bool,
  supportsContentDownloading: bool,
});
export interface ChannelFeatures extends RecordOf<typeof channelFeaturesFields> {}
export const ChannelFeatures: RecordType<ChannelFeatures> = record('ChannelFeatures', channelFeaturesFields);

const channelMappingOptionsDtoFields = () => ({
  tunerChannels: list(TunerChannelMapping),
  providerChannels: list(NameIdPair),
  mappings: list(NameValuePair),
  providerName: text,
});
export interface ChannelMappingOptionsDto extends RecordOf<typeof channelMappingOptionsDtoFields> {}
export const ChannelMappingOptionsDto: RecordType<ChannelMappingOptionsDto> = record(
  'ChannelMappingOptionsDto',
  channelMappingOptionsDtoFields,
);

const getProgramsDtoFields = () => ({
  channelIds: list(text),
  userId: text,
  minStartDate: dateTime,
  hasAired: bool,
  isAiring: bool,
  maxStartDate: dateTime,
  minEndDate: dateTime,
  maxEndDate: dateTime,
  isMovie: bool,
  isSeries: bool,
  isNews: bool,
  isKids: bool,
  isSports: bool,
  startIndex: int,
  limit: int,
  sortBy: list(ItemSortBy),
  sortOrder: list(SortOrder),
  genres: list(text),
  genreIds: list(text),
  enableImages: bool,
  enableTotalRecordCount: withDefault(bool, true),
  imageTypeLimit: int,
  enableImageTypes: list(ImageType),
  enableUserData: bool,
  seriesTimerId: text,
  librarySeriesId: text,
  fields: list(ItemFields),
});
export interface GetProgramsDto extends RecordOf<typeof getProgramsDtoFields> {}
export const GetProgramsDto: RecordType<GetProgramsDto> = record('GetProgramsDto', getProgramsDtoFields);

const guideInfoFields = () => ({
  startDate: dateTime,
  endDate: dateTime,
});
export interface GuideInfo extends RecordOf<typeof guideInfoFields> {}
export const GuideInfo: RecordType<GuideInfo> = record('GuideInfo', guideInfoFields);

const listingsProviderInfoFields = () => ({
  id: text,
  type: text,
  username: text,
  password: text,
  listingsId: text,
  zipCode: text,
  country: text,
  path: text,
  enabledTuners: list(text),
  enableAllTuners: bool,
  newsCategories: list(text),
  sportsCategories: list(text),
  kidsCategories: list(text),
  movieCategories: list(text),
  channelMappings: list(NameValuePair),
  moviePrefix: text,
  preferredLanguage: text,
  userAgent: text,
});
export interface ListingsProviderInfo extends RecordOf<typeof listingsProviderInfoFields> {}
export const ListingsProviderInfo: RecordType<ListingsProviderInfo> = record(
  'ListingsProviderInfo',
  listingsProviderInfoFields,
);

const liveTvInfoFields = () => ({
  services: list(LiveTvServiceInfo),
  isEnabled: bool,
  enabledUsers: list(text),
});
export interface LiveTvInfo extends RecordOf<typeof liveTvInfoFields> {}
export const LiveTvInfo: RecordType<LiveTvInfo> = record('LiveTvInfo', liveTvInfoFields);

const liveTvOptionsFields = () => ({
  guideDays: int,
  recordingPath: text,
  movieRecordingPath: text,
  seriesRecordingPath: text,
  enableRecordingSubfolders: bool,
  enableOriginalAudioWithEncodedRecordings: bool,
  tunerHosts: list(TunerHostInfo),
  // The server writes "Listing", though the record is called ListingsProviderInfo.
  listingProviders: list(ListingsProviderInfo),
  prePaddingSeconds: int,
  postPaddingSeconds: int,
  mediaLocationsCreated: list(text),
  recordingPostProcessor: text,
  recordingPostProcessorArguments: text,
  saveRecordingNFO: bool,
  saveRecordingImages: bool,
});
export interface LiveTvOptions extends RecordOf<typeof liveTvOptionsFields> {}
export const LiveTvOptions: RecordType<LiveTvOptions> = record('LiveTvOptions', liveTvOptionsFields);

const liveTvServiceInfoFields = () => ({
  name: text,
  homePageUrl: text,
  status: LiveTvServiceStatus,
  statusMessage: text,
  version: text,
  hasUpdateAvailable: bool,
  isVisible: bool,
  tuners: list(text),
});
export interface LiveTvServiceInfo extends RecordOf<typeof liveTvServiceInfoFields> {}
export const LiveTvServiceInfo: RecordType<LiveTvServiceInfo> = record('LiveTvServiceInfo', liveTvServiceInfoFields);

const seriesTimerInfoDtoFields = () => ({
  id: text,
  type: text,
  serverId: text,
  externalId: text,
  channelId: text,
  externalChannelId: text,
  channelName: text,
  channelPrimaryImageTag: text,
  programId: text,
  externalProgramId: text,
  name: text,
  overview: text,
  startDate: dateTime,
  endDate: dateTime,
  serviceName: text,
  priority: int,
  prePaddingSeconds: int,
  postPaddingSeconds: int,
  isPrePaddingRequired: bool,
  parentBackdropItemId: text,
  parentBackdropImageTags: list(text),
  isPostPaddingRequired: bool,
  keepUntil: KeepUntil,
  recordAnyTime: bool,
  skipEpisodesInLibrary: bool,
  recordAnyChannel: bool,
  keepUpTo: int,
  recordNewOnly: bool,
  days: list(DayOfWeek),
  dayPattern: DayPattern,
  imageTags: map(text),
  parentThumbItemId: text,
  parentThumbImageTag: text,
  parentPrimaryImageItemId: text,
  parentPrimaryImageTag: text,
});
export interface SeriesTimerInfoDto extends RecordOf<typeof seriesTimerInfoDtoFields> {}
export const SeriesTimerInfoDto: RecordType<SeriesTimerInfoDto> = record(
  'SeriesTimerInfoDto',
  seriesTimerInfoDtoFields,
);

const seriesTimerInfoDtoQueryResultFields = () => ({
  items: list(SeriesTimerInfoDto),
  totalRecordCount: int,
  startIndex: int,
});
export interface SeriesTimerInfoDtoQueryResult extends RecordOf<typeof seriesTimerInfoDtoQueryResultFields> {}
export const SeriesTimerInfoDtoQueryResult: RecordType<SeriesTimerInfoDtoQueryResult> = record(
  'SeriesTimerInfoDtoQueryResult',
  seriesTimerInfoDtoQueryResultFields,
);

const setChannelMappingDtoFields = () => ({
  providerId: required(text),
  tunerChannelId: required(text),
  providerChannelId: required(text),
});
export interface SetChannelMappingDto extends RecordOf<typeof setChannelMappingDtoFields> {}
export const SetChannelMappingDto: RecordType<SetChannelMappingDto> = record(
  'SetChannelMappingDto',
  setChannelMappingDtoFields,
);

const timerEventInfoFields = () => ({
  id: text,
  programId: text,
});
export interface TimerEventInfo extends RecordOf<typeof timerEventInfoFields> {}
export const TimerEventInfo: RecordType<TimerEventInfo> = record('TimerEventInfo', timerEventInfoFields);

const timerInfoDtoFields = () => ({
  id: text,
  type: text,
  serverId: text,
  externalId: text,
  channelId: text,
  externalChannelId: text,
  channelName: text,
  channelPrimaryImageTag: text,
  programId: text,
  externalProgramId: text,
  name: text,
  overview: text,
  startDate: dateTime,
  endDate: dateTime,
  serviceName: text,
  priority: int,
  prePaddingSeconds: int,
  postPaddingSeconds: int,
  isPrePaddingRequired: bool,
  parentBackdropItemId: text,
  parentBackdropImageTags: list(text),
  isPostPaddingRequired: bool,
  keepUntil: KeepUntil,
  status: RecordingStatus,
  seriesTimerId: text,
  externalSeriesTimerId: text,
  runTimeTicks: int,
  programInfo: BaseItemDto,
});
export interface TimerInfoDto extends RecordOf<typeof timerInfoDtoFields> {}
export const TimerInfoDto: RecordType<TimerInfoDto> = record('TimerInfoDto', timerInfoDtoFields);

const timerInfoDtoQueryResultFields = () => ({
  items: list(TimerInfoDto),
  totalRecordCount: int,
  startIndex: int,
});
export interface TimerInfoDtoQueryResult extends RecordOf<typeof timerInfoDtoQueryResultFields> {}
export const TimerInfoDtoQueryResult: RecordType<TimerInfoDtoQueryResult> = record(
  'TimerInfoDtoQueryResult',
  timerInfoDtoQueryResultFields,
);

const tunerChannelMappingFields = () => ({
  name: text,
  providerChannelName: text,
  providerChannelId: text,
  id: text,
});
export interface TunerChannelMapping extends RecordOf<typeof tunerChannelMappingFields> {}
export const TunerChannelMapping: RecordType<TunerChannelMapping> = record(
  'TunerChannelMapping',
  tunerChannelMappingFields,
);

const tunerHostInfoFields = () => ({
  id: text,
  url: text,
  type: text,
  deviceId: text,
  friendlyName: text,
  importFavoritesOnly: bool,
  allowHWTranscoding: bool,
  allowFmp4TranscodingContainer: bool,
  allowStreamSharing: bool,
  fallbackMaxStreamingBitrate: int,
  enableStreamLooping: bool,
  source_: called('Source', text),
  tunerCount: int,
  userAgent: text,
  ignoreDts: bool,
});
export interface TunerHostInfo extends RecordOf<typeof tunerHostInfoFields> {}
export const TunerHostInfo: RecordType<TunerHostInfo> = record('TunerHostInfo', tunerHostInfoFields);

export const ChannelItemSortField = enumeration('ChannelItemSortField', () => ({
  name_: 'Name',
  communityRating: 'CommunityRating',
  premiereDate: 'PremiereDate',
  dateCreated: 'DateCreated',
  runtime: 'Runtime',
  playCount: 'PlayCount',
  communityPlayCount: 'CommunityPlayCount',
}));
export type ChannelItemSortField = ValueOf<typeof ChannelItemSortField>;

export const ChannelMediaContentType = enumeration('ChannelMediaContentType', () => ({
  clip: 'Clip',
  podcast: 'Podcast',
  trailer: 'Trailer',
  movie: 'Movie',
  episode: 'Episode',
  song: 'Song',
  movieExtra: 'MovieExtra',
  tvExtra: 'TvExtra',
}));
export type ChannelMediaContentType = ValueOf<typeof ChannelMediaContentType>;

export const ChannelMediaType = enumeration('ChannelMediaType', () => ({
  audio: 'Audio',
  video: 'Video',
  photo: 'Photo',
}));
export type ChannelMediaType = ValueOf<typeof ChannelMediaType>;

export const DayPattern = enumeration('DayPattern', () => ({
  daily: 'Daily',
  weekdays: 'Weekdays',
  weekends: 'Weekends',
}));
export type DayPattern = ValueOf<typeof DayPattern>;

export const ItemFields = enumeration('ItemFields', () => ({
  airTime: 'AirTime',
  canDelete: 'CanDelete',
  canDownload: 'CanDownload',
  channelInfo: 'ChannelInfo',
  chapters: 'Chapters',
  trickplay: 'Trickplay',
  childCount: 'ChildCount',
  cumulativeRunTimeTicks: 'CumulativeRunTimeTicks',
  customRating: 'CustomRating',
  dateCreated: 'DateCreated',
  dateLastMediaAdded: 'DateLastMediaAdded',
  displayPreferencesId: 'DisplayPreferencesId',
  etag: 'Etag',
  externalUrls: 'ExternalUrls',
  genres: 'Genres',
  homePageUrl: 'HomePageUrl',
  itemCounts: 'ItemCounts',
  mediaSourceCount: 'MediaSourceCount',
  mediaSources: 'MediaSources',
  originalTitle: 'OriginalTitle',
  overview: 'Overview',
  parentId: 'ParentId',
  path: 'Path',
  people: 'People',
  playAccess: 'PlayAccess',
  productionLocations: 'ProductionLocations',
  providerIds: 'ProviderIds',
  primaryImageAspectRatio: 'PrimaryImageAspectRatio',
  recursiveItemCount: 'RecursiveItemCount',
  settings: 'Settings',
  screenshotImageTags: 'ScreenshotImageTags',
  seriesPrimaryImage: 'SeriesPrimaryImage',
  seriesStudio: 'SeriesStudio',
  sortName: 'SortName',
  specialEpisodeNumbers: 'SpecialEpisodeNumbers',
  studios: 'Studios',
  taglines: 'Taglines',
  tags: 'Tags',
  remoteTrailers: 'RemoteTrailers',
  mediaStreams: 'MediaStreams',
  seasonUserData: 'SeasonUserData',
  serviceName: 'ServiceName',
  themeSongIds: 'ThemeSongIds',
  themeVideoIds: 'ThemeVideoIds',
  externalEtag: 'ExternalEtag',
  presentationUniqueKey: 'PresentationUniqueKey',
  inheritedParentalRatingValue: 'InheritedParentalRatingValue',
  externalSeriesId: 'ExternalSeriesId',
  seriesPresentationUniqueKey: 'SeriesPresentationUniqueKey',
  dateLastRefreshed: 'DateLastRefreshed',
  dateLastSaved: 'DateLastSaved',
  refreshState: 'RefreshState',
  channelImage: 'ChannelImage',
  enableMediaSourceDisplay: 'EnableMediaSourceDisplay',
  width: 'Width',
  height: 'Height',
  extraIds: 'ExtraIds',
  localTrailerCount: 'LocalTrailerCount',
  isHD: 'IsHD',
  specialFeatureCount: 'SpecialFeatureCount',
}));
export type ItemFields = ValueOf<typeof ItemFields>;

export const ItemSortBy = enumeration('ItemSortBy', () => ({
  default_: 'Default',
  airedEpisodeOrder: 'AiredEpisodeOrder',
  album: 'Album',
  albumArtist: 'AlbumArtist',
  artist: 'Artist',
  dateCreated: 'DateCreated',
  officialRating: 'OfficialRating',
  datePlayed: 'DatePlayed',
  premiereDate: 'PremiereDate',
  startDate: 'StartDate',
  sortName: 'SortName',
  name_: 'Name',
  random: 'Random',
  runtime: 'Runtime',
  communityRating: 'CommunityRating',
  productionYear: 'ProductionYear',
  playCount: 'PlayCount',
  criticRating: 'CriticRating',
  isFolder: 'IsFolder',
  isUnplayed: 'IsUnplayed',
  isPlayed: 'IsPlayed',
  seriesSortName: 'SeriesSortName',
  videoBitRate: 'VideoBitRate',
  airTime: 'AirTime',
  studio: 'Studio',
  isFavoriteOrLiked: 'IsFavoriteOrLiked',
  dateLastContentAdded: 'DateLastContentAdded',
  seriesDatePlayed: 'SeriesDatePlayed',
  parentIndexNumber: 'ParentIndexNumber',
  indexNumber: 'IndexNumber',
  similarityScore: 'SimilarityScore',
  searchScore: 'SearchScore',
}));
export type ItemSortBy = ValueOf<typeof ItemSortBy>;

export const KeepUntil = enumeration('KeepUntil', () => ({
  untilDeleted: 'UntilDeleted',
  untilSpaceNeeded: 'UntilSpaceNeeded',
  untilWatched: 'UntilWatched',
  untilDate: 'UntilDate',
}));
export type KeepUntil = ValueOf<typeof KeepUntil>;

export const LiveTvServiceStatus = enumeration('LiveTvServiceStatus', () => ({
  ok: 'Ok',
  unavailable: 'Unavailable',
}));
export type LiveTvServiceStatus = ValueOf<typeof LiveTvServiceStatus>;

export const RecordingStatus = enumeration('RecordingStatus', () => ({
  new_: 'New',
  inProgress: 'InProgress',
  completed: 'Completed',
  cancelled: 'Cancelled',
  conflictedOk: 'ConflictedOk',
  conflictedNotOk: 'ConflictedNotOk',
  error: 'Error',
}));
export type RecordingStatus = ValueOf<typeof RecordingStatus>;
