import {
  bool,
  dateTime,
  int,
  list,
  map,
  number,
  type RecordOf,
  type RecordType,
  text,
  type ValueOf,
} from '../../../records';
import { enumeration, record } from '../declare';
import { MediaSourceInfo, MediaStream, TrickplayInfo } from './media';
import { BaseItemKind, CollectionType, DayOfWeek, IsoType, MediaType, Video3DFormat, VideoType } from './shared';

const allThemeMediaResultFields = () => ({
  themeVideosResult: ThemeMediaResult,
  themeSongsResult: ThemeMediaResult,
  soundtrackSongsResult: ThemeMediaResult,
});
export interface AllThemeMediaResult extends RecordOf<typeof allThemeMediaResultFields> {}
export const AllThemeMediaResult: RecordType<AllThemeMediaResult> = record(
  'AllThemeMediaResult',
  allThemeMediaResultFields,
);

const baseItemDtoFields = () => ({
  name: text,
  originalTitle: text,
  serverId: text,
  id: text,
  etag: text,
  sourceType: text,
  playlistItemId: text,
  dateCreated: dateTime,
  dateLastMediaAdded: dateTime,
  extraType: ExtraType,
  airsBeforeSeasonNumber: int,
  airsAfterSeasonNumber: int,
  airsBeforeEpisodeNumber: int,
  canDelete: bool,
  canDownload: bool,
  hasLyrics: bool,
  hasSubtitles: bool,
  preferredMetadataLanguage: text,
  preferredMetadataCountryCode: text,
  container: text,
  sortName: text,
  forcedSortName: text,
  video3DFormat: Video3DFormat,
  premiereDate: dateTime,
  externalUrls: list(ExternalUrl),
  mediaSources: list(MediaSourceInfo),
  criticRating: number,
  productionLocations: list(text),
  path: text,
  enableMediaSourceDisplay: bool,
  officialRating: text,
  customRating: text,
  channelId: text,
  channelName: text,
  overview: text,
  taglines: list(text),
  genres: list(text),
  communityRating: number,
  cumulativeRunTimeTicks: int,
  runTimeTicks: int,
  playAccess: PlayAccess,
  aspectRatio: text,
  productionYear: int,
  isPlaceHolder: bool,
  number: text,
  channelNumber: text,
  indexNumber: int,
  indexNumberEnd: int,
  parentIndexNumber: int,
  remoteTrailers: list(MediaUrl),
  providerIds: map(text),
  isHD: bool,
  isFolder: bool,
  parentId: text,
  type: BaseItemKind,
  people: list(BaseItemPerson),
  studios: list(NameGuidPair),
  genreItems: list(NameGuidPair),
  parentLogoItemId: text,
  parentBackdropItemId: text,
  parentBackdropImageTags: list(text),
  localTrailerCount: int,
  userData: UserItemDataDto,
  recursiveItemCount: int,
  childCount: int,
  seriesName: text,
  seriesId: text,
  seasonId: text,
  specialFeatureCount: int,
  displayPreferencesId: text,
  status: text,
  airTime: text,
  airDays: list(DayOfWeek),
  tags: list(text),
  primaryImageAspectRatio: number,
  artists: list(text),
  artistItems: list(NameGuidPair),
  album: text,
  collectionType: CollectionType,
  displayOrder: text,
  albumId: text,
  albumPrimaryImageTag: text,
  seriesPrimaryImageTag: text,
  albumArtist: text,
  albumArtists: list(NameGuidPair),
  seasonName: text,
  mediaStreams: list(MediaStream),
  videoType: VideoType,
  partCount: int,
  mediaSourceCount: int,
  imageTags: map(text),
  backdropImageTags: list(text),
  screenshotImageTags: list(text),
  parentLogoImageTag: text,
  parentArtItemId: text,
  parentArtImageTag: text,
  seriesThumbImageTag: text,
  imageBlurHashes: BaseItemDtoImageBlurHashes,
  seriesStudio: text,
  parentThumbItemId: text,
  parentThumbImageTag: text,
  parentPrimaryImageItemId: text,
  parentPrimaryImageTag: text,
  chapters: list(ChapterInfo),
  /** By media source id, then by thumbnail width. */
  trickplay: map(map(TrickplayInfo)),
  locationType: LocationType,
  isoType: IsoType,
  mediaType: MediaType,
  endDate: dateTime,
  lockedFields: list(MetadataField),
  trailerCount: int,
  movieCount: int,
  seriesCount: int,
  programCount: int,
  episodeCount: int,
  songCount: int,
  albumCount: int,
  artistCount: int,
  musicVideoCount: int,
  lockData: bool,
  width: int,
  height: int,
  cameraMake: text,
  cameraModel: text,
  software: text,
  exposureTime: number,
  focalLength: number,
  imageOrientation: ImageOrientation,
  aperture: number,
  shutterSpeed: number,
  latitude: number,
  longitude: number,
  altitude: number,
  isoSpeedRating: int,
  seriesTimerId: text,
  programId: text,
  channelPrimaryImageTag: text,
  startDate: dateTime,
  completionPercentage: number,
  isRepeat: bool,
  episodeTitle: text,
  channelType: ChannelType,
  audio: ProgramAudio,
  isMovie: bool,
  isSports: bool,
  isSeries: bool,
  isLive: bool,
  isNews: bool,
  isKids: bool,
  isPremiere: bool,
  timerId: text,
  normalizationGain: number,
  currentProgram: BaseItemDto,
});
export interface BaseItemDto extends RecordOf<typeof baseItemDtoFields> {}
export const BaseItemDto: RecordType<BaseItemDto> = record('BaseItemDto', baseItemDtoFields);

const baseItemDtoImageBlurHashesFields = () => ({
  primary: map(text),
  art: map(text),
  backdrop: map(text),
  banner: map(text),
  logo: map(text),
  thumb: map(text),
  disc: map(text),
  box: map(text),
  screenshot: map(text),
  menu: map(text),
  chapter: map(text),
  boxRear: map(text),
  profile: map(text),
});
export interface BaseItemDtoImageBlurHashes extends RecordOf<typeof baseItemDtoImageBlurHashesFields> {}
export const BaseItemDtoImageBlurHashes: RecordType<BaseItemDtoImageBlurHashes> = record(
  'BaseItemDtoImageBlurHashes',
  baseItemDtoImageBlurHashesFields,
);

const baseItemDtoQueryResultFields = () => ({
  items: list(BaseItemDto),
  totalRecordCount: int,
  startIndex: int,
});
export interface BaseItemDtoQueryResult extends RecordOf<typeof baseItemDtoQueryResultFields> {}
export const BaseItemDtoQueryResult: RecordType<BaseItemDtoQueryResult> = record(
  'BaseItemDtoQueryResult',
  baseItemDtoQueryResultFields,
);

const baseItemPersonFields = () => ({
  name: text,
  id: text,
  role: text,
  type: PersonKind,
  primaryImageTag: text,
  imageBlurHashes: BaseItemPersonImageBlurHashes,
});
export interface BaseItemPerson extends RecordOf<typeof baseItemPersonFields> {}
export const BaseItemPerson: RecordType<BaseItemPerson> = record('BaseItemPerson', baseItemPersonFields);

const baseItemPersonImageBlurHashesFields = () => ({
  primary: map(text),
  art: map(text),
  backdrop: map(text),
  banner: map(text),
  logo: map(text),
  thumb: map(text),
  disc: map(text),
  box: map(text),
  screenshot: map(text),
  menu: map(text),
  chapter: map(text),
  boxRear: map(text),
  profile: map(text),
});
export interface BaseItemPersonImageBlurHashes extends RecordOf<typeof baseItemPersonImageBlurHashesFields> {}
export const BaseItemPersonImageBlurHashes: RecordType<BaseItemPersonImageBlurHashes> = record(
  'BaseItemPersonImageBlurHashes',
  baseItemPersonImageBlurHashesFields,
);

const chapterInfoFields = () => ({
  startPositionTicks: int,
  name: text,
  imagePath: text,
  imageDateModified: dateTime,
  imageTag: text,
});
export interface ChapterInfo extends RecordOf<typeof chapterInfoFields> {}
export const ChapterInfo: RecordType<ChapterInfo> = record('ChapterInfo', chapterInfoFields);

const externalUrlFields = () => ({
  name: text,
  url: text,
});
export interface ExternalUrl extends RecordOf<typeof externalUrlFields> {}
export const ExternalUrl: RecordType<ExternalUrl> = record('ExternalUrl', externalUrlFields);

const itemCountsFields = () => ({
  movieCount: int,
  seriesCount: int,
  episodeCount: int,
  artistCount: int,
  programCount: int,
  trailerCount: int,
  songCount: int,
  albumCount: int,
  musicVideoCount: int,
  boxSetCount: int,
  bookCount: int,
  itemCount: int,
});
export interface ItemCounts extends RecordOf<typeof itemCountsFields> {}
export const ItemCounts: RecordType<ItemCounts> = record('ItemCounts', itemCountsFields);

const mediaUrlFields = () => ({
  url: text,
  name: text,
});
export interface MediaUrl extends RecordOf<typeof mediaUrlFields> {}
export const MediaUrl: RecordType<MediaUrl> = record('MediaUrl', mediaUrlFields);

const nameGuidPairFields = () => ({
  name: text,
  id: text,
});
export interface NameGuidPair extends RecordOf<typeof nameGuidPairFields> {}
export const NameGuidPair: RecordType<NameGuidPair> = record('NameGuidPair', nameGuidPairFields);

const queryFiltersFields = () => ({
  genres: list(NameGuidPair),
  tags: list(text),
});
export interface QueryFilters extends RecordOf<typeof queryFiltersFields> {}
export const QueryFilters: RecordType<QueryFilters> = record('QueryFilters', queryFiltersFields);

const queryFiltersLegacyFields = () => ({
  genres: list(text),
  tags: list(text),
  officialRatings: list(text),
  years: list(int),
});
export interface QueryFiltersLegacy extends RecordOf<typeof queryFiltersLegacyFields> {}
export const QueryFiltersLegacy: RecordType<QueryFiltersLegacy> = record(
  'QueryFiltersLegacy',
  queryFiltersLegacyFields,
);

const recommendationDtoFields = () => ({
  items: list(BaseItemDto),
  recommendationType: RecommendationType,
  baselineItemName: text,
  categoryId: text,
});
export interface RecommendationDto extends RecordOf<typeof recommendationDtoFields> {}
export const RecommendationDto: RecordType<RecommendationDto> = record('RecommendationDto', recommendationDtoFields);

const specialViewOptionDtoFields = () => ({
  name: text,
  id: text,
});
export interface SpecialViewOptionDto extends RecordOf<typeof specialViewOptionDtoFields> {}
export const SpecialViewOptionDto: RecordType<SpecialViewOptionDto> = record(
  'SpecialViewOptionDto',
  specialViewOptionDtoFields,
);

const themeMediaResultFields = () => ({
  items: list(BaseItemDto),
  totalRecordCount: int,
  startIndex: int,
  ownerId: text,
});
export interface ThemeMediaResult extends RecordOf<typeof themeMediaResultFields> {}
export const ThemeMediaResult: RecordType<ThemeMediaResult> = record('ThemeMediaResult', themeMediaResultFields);

const updateUserItemDataDtoFields = () => ({
  rating: number,
  playedPercentage: number,
  unplayedItemCount: int,
  playbackPositionTicks: int,
  playCount: int,
  isFavorite: bool,
  likes: bool,
  lastPlayedDate: dateTime,
  played: bool,
  key: text,
  itemId: text,
});
export interface UpdateUserItemDataDto extends RecordOf<typeof updateUserItemDataDtoFields> {}
export const UpdateUserItemDataDto: RecordType<UpdateUserItemDataDto> = record(
  'UpdateUserItemDataDto',
  updateUserItemDataDtoFields,
);

const userDataChangeInfoFields = () => ({
  userId: text,
  userDataList: list(UserItemDataDto),
});
export interface UserDataChangeInfo extends RecordOf<typeof userDataChangeInfoFields> {}
export const UserDataChangeInfo: RecordType<UserDataChangeInfo> = record(
  'UserDataChangeInfo',
  userDataChangeInfoFields,
);

const userItemDataDtoFields = () => ({
  rating: number,
  playedPercentage: number,
  unplayedItemCount: int,
  playbackPositionTicks: int,
  playCount: int,
  isFavorite: bool,
  likes: bool,
  lastPlayedDate: dateTime,
  played: bool,
  key: text,
  itemId: text,
});
export interface UserItemDataDto extends RecordOf<typeof userItemDataDtoFields> {}
export const UserItemDataDto: RecordType<UserItemDataDto> = record('UserItemDataDto', userItemDataDtoFields);

export const ChannelType = enumeration('ChannelType', () => ({
  TV: 'TV',
  radio: 'Radio',
}));
export type ChannelType = ValueOf<typeof ChannelType>;

export const ExtraType = enumeration('ExtraType', () => ({
  unknown: 'Unknown',
  clip: 'Clip',
  trailer: 'Trailer',
  behindTheScenes: 'BehindTheScenes',
  deletedScene: 'DeletedScene',
  interview: 'Interview',
  scene: 'Scene',
  sample: 'Sample',
  themeSong: 'ThemeSong',
  themeVideo: 'ThemeVideo',
  featurette: 'Featurette',
  short: 'Short',
}));
export type ExtraType = ValueOf<typeof ExtraType>;

export const ImageOrientation = enumeration('ImageOrientation', () => ({
  topLeft: 'TopLeft',
  topRight: 'TopRight',
  bottomRight: 'BottomRight',
  bottomLeft: 'BottomLeft',
  leftTop: 'LeftTop',
  rightTop: 'RightTop',
  rightBottom: 'RightBottom',
  leftBottom: 'LeftBottom',
}));
export type ImageOrientation = ValueOf<typeof ImageOrientation>;

export const LocationType = enumeration('LocationType', () => ({
  fileSystem: 'FileSystem',
  remote: 'Remote',
  virtual: 'Virtual',
  offline: 'Offline',
}));
export type LocationType = ValueOf<typeof LocationType>;

export const MetadataField = enumeration('MetadataField', () => ({
  cast: 'Cast',
  genres: 'Genres',
  productionLocations: 'ProductionLocations',
  studios: 'Studios',
  tags: 'Tags',
  name_: 'Name',
  overview: 'Overview',
  runtime: 'Runtime',
  officialRating: 'OfficialRating',
}));
export type MetadataField = ValueOf<typeof MetadataField>;

export const PersonKind = enumeration('PersonKind', () => ({
  unknown: 'Unknown',
  actor: 'Actor',
  director: 'Director',
  composer: 'Composer',
  writer: 'Writer',
  guestStar: 'GuestStar',
  producer: 'Producer',
  conductor: 'Conductor',
  lyricist: 'Lyricist',
  arranger: 'Arranger',
  engineer: 'Engineer',
  mixer: 'Mixer',
  remixer: 'Remixer',
  creator: 'Creator',
  artist: 'Artist',
  albumArtist: 'AlbumArtist',
  author: 'Author',
  illustrator: 'Illustrator',
  penciller: 'Penciller',
  inker: 'Inker',
  colorist: 'Colorist',
  letterer: 'Letterer',
  coverArtist: 'CoverArtist',
  editor: 'Editor',
  translator: 'Translator',
}));
export type PersonKind = ValueOf<typeof PersonKind>;

export const PlayAccess = enumeration('PlayAccess', () => ({
  full: 'Full',
  none: 'None',
}));
export type PlayAccess = ValueOf<typeof PlayAccess>;

export const ProgramAudio = enumeration('ProgramAudio', () => ({
  mono: 'Mono',
  stereo: 'Stereo',
  dolby: 'Dolby',
  dolbyDigital: 'DolbyDigital',
  thx: 'Thx',
  atmos: 'Atmos',
}));
export type ProgramAudio = ValueOf<typeof ProgramAudio>;

export const RecommendationType = enumeration('RecommendationType', () => ({
  similarToRecentlyPlayed: 'SimilarToRecentlyPlayed',
  similarToLikedItem: 'SimilarToLikedItem',
  hasDirectorFromRecentlyPlayed: 'HasDirectorFromRecentlyPlayed',
  hasActorFromRecentlyPlayed: 'HasActorFromRecentlyPlayed',
  hasLikedDirector: 'HasLikedDirector',
  hasLikedActor: 'HasLikedActor',
}));
export type RecommendationType = ValueOf<typeof RecommendationType>;
