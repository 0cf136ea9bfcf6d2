import {
  bool,
  int,
  list,
  number,
  type RecordOf,
  type RecordType,
  required,
  text,
  type ValueOf,
  withDefault,
} from '../../../records';
import { enumeration, record } from '../declare';
import { ImageOption } from './images';
import { ImageType } from './shared';

const addVirtualFolderDtoFields = () => ({
  libraryOptions: LibraryOptions,
});
export interface AddVirtualFolderDto extends RecordOf<typeof addVirtualFolderDtoFields> {}
export const AddVirtualFolderDto: RecordType<AddVirtualFolderDto> = record(
  'AddVirtualFolderDto',
  addVirtualFolderDtoFields,
);

const deleteOptionsFields = () => ({
  forceDelete: bool,
  deleteNonEmpty: bool,
});
export interface DeleteOptions extends RecordOf<typeof deleteOptionsFields> {}
export const DeleteOptions: RecordType<DeleteOptions> = record('DeleteOptions', deleteOptionsFields);

const libraryOptionInfoDtoFields = () => ({
  name: text,
  defaultEnabled: bool,
});
export interface LibraryOptionInfoDto extends RecordOf<typeof libraryOptionInfoDtoFields> {}
export const LibraryOptionInfoDto: RecordType<LibraryOptionInfoDto> = record(
  'LibraryOptionInfoDto',
  libraryOptionInfoDtoFields,
);

const libraryOptionsFields = () => ({
  enabled: bool,
  enablePhotos: bool,
  enableRealtimeMonitor: bool,
  enableLUFSScan: bool,
  enableChapterImageExtraction: bool,
  extractChapterImagesDuringLibraryScan: bool,
  enableTrickplayImageExtraction: bool,
  extractTrickplayImagesDuringLibraryScan: bool,
  pathInfos: list(MediaPathInfo),
  saveLocalMetadata: bool,
  enableInternetProviders: bool,
  enableAutomaticSeriesGrouping: bool,
  enableEmbeddedTitles: bool,
  enableEmbeddedExtrasTitles: bool,
  enableEmbeddedEpisodeInfos: bool,
  automaticRefreshIntervalDays: int,
  preferredMetadataLanguage: text,
  metadataCountryCode: text,
  seasonZeroDisplayName: text,
  metadataSavers: list(text),
  disabledLocalMetadataReaders: list(text),
  localMetadataReaderOrder: list(text),
  disabledSubtitleFetchers: list(text),
  subtitleFetcherOrder: list(text),
  disabledMediaSegmentProviders: list(text),
  // The server writes "Provide", not "Provider".
  mediaSegmentProvideOrder: list(text),
  skipSubtitlesIfEmbeddedSubtitlesPresent: bool,
  skipSubtitlesIfAudioTrackMatches: bool,
  subtitleDownloadLanguages: list(text),
  requirePerfectSubtitleMatch: bool,
  saveSubtitlesWithMedia: bool,
  saveLyricsWithMedia: withDefault(bool, false),
  saveTrickplayWithMedia: withDefault(bool, false),
  disabledLyricFetchers: list(text),
  lyricFetcherOrder: list(text),
  preferNonstandardArtistsTag: withDefault(bool, false),
  useCustomTagDelimiters: withDefault(bool, false),
  customTagDelimiters: list(text),
  delimiterWhitelist: list(text),
  automaticallyAddToCollection: bool,
  allowEmbeddedSubtitles: EmbeddedSubtitleOptions,
  typeOptions: list(TypeOptions),
});
export interface LibraryOptions extends RecordOf<typeof libraryOptionsFields> {}
export const LibraryOptions: RecordType<LibraryOptions> = record('LibraryOptions', libraryOptionsFields);

const libraryOptionsResultDtoFields = () => ({
  metadataSavers: list(LibraryOptionInfoDto),
  metadataReaders: list(LibraryOptionInfoDto),
  subtitleFetchers: list(LibraryOptionInfoDto),
  lyricFetchers: list(LibraryOptionInfoDto),
  typeOptions: list(LibraryTypeOptionsDto),
});
export interface LibraryOptionsResultDto extends RecordOf<typeof libraryOptionsResultDtoFields> {}
export const LibraryOptionsResultDto: RecordType<LibraryOptionsResultDto> = record(
  'LibraryOptionsResultDto',
  libraryOptionsResultDtoFields,
);

const libraryTypeOptionsDtoFields = () => ({
  type: text,
  metadataFetchers: list(LibraryOptionInfoDto),
  imageFetchers: list(LibraryOptionInfoDto),
  supportedImageTypes: list(ImageType),
  defaultImageOptions: list(ImageOption),
});
export interface LibraryTypeOptionsDto extends RecordOf<typeof libraryTypeOptionsDtoFields> {}
export const LibraryTypeOptionsDto: RecordType<LibraryTypeOptionsDto> = record(
  'LibraryTypeOptionsDto',
  libraryTypeOptionsDtoFields,
);

const libraryUpdateInfoFields = () => ({
  foldersAddedTo: list(text),
  foldersRemovedFrom: list(text),
  itemsAdded: list(text),
  itemsRemoved: list(text),
  itemsUpdated: list(text),
  collectionFolders: list(text),
  isEmpty: bool,
});
export interface LibraryUpdateInfo extends RecordOf<typeof libraryUpdateInfoFields> {}
export const LibraryUpdateInfo: RecordType<LibraryUpdateInfo> = record('LibraryUpdateInfo', libraryUpdateInfoFields);

const mediaPathDtoFields = () => ({
  name: required(text),
  path: text,
  pathInfo: MediaPathInfo,
});
export interface MediaPathDto extends RecordOf<typeof mediaPathDtoFields> {}
export const MediaPathDto: RecordType<MediaPathDto> = record('MediaPathDto', mediaPathDtoFields);

const mediaPathInfoFields = () => ({
  path: text,
});
export interface MediaPathInfo extends RecordOf<typeof mediaPathInfoFields> {}
export const MediaPathInfo: RecordType<MediaPathInfo> = record('MediaPathInfo', mediaPathInfoFields);

const mediaUpdateInfoDtoFields = () => ({
  updates: list(MediaUpdateInfoPathDto),
});
export interface MediaUpdateInfoDto extends RecordOf<typeof mediaUpdateInfoDtoFields> {}
export const MediaUpdateInfoDto: RecordType<MediaUpdateInfoDto> = record(
  'MediaUpdateInfoDto',
  mediaUpdateInfoDtoFields,
);

const mediaUpdateInfoPathDtoFields = () => ({
  path: text,
  updateType: text,
});
export interface MediaUpdateInfoPathDto extends RecordOf<typeof mediaUpdateInfoPathDtoFields> {}
export const MediaUpdateInfoPathDto: RecordType<MediaUpdateInfoPathDto> = record(
  'MediaUpdateInfoPathDto',
  mediaUpdateInfoPathDtoFields,
);

const typeOptionsFields = () => ({
  type: text,
  metadataFetchers: list(text),
  metadataFetcherOrder: list(text),
  imageFetchers: list(text),
  imageFetcherOrder: list(text),
  imageOptions: list(ImageOption),
});
export interface TypeOptions extends RecordOf<typeof typeOptionsFields> {}
export const TypeOptions: RecordType<TypeOptions> = record('TypeOptions', typeOptionsFields);

const updateLibraryOptionsDtoFields = () => ({
  id: text,
  libraryOptions: LibraryOptions,
});
export interface UpdateLibraryOptionsDto extends RecordOf<typeof updateLibraryOptionsDtoFields> {}
export const UpdateLibraryOptionsDto: RecordType<UpdateLibraryOptionsDto> = record(
  'UpdateLibraryOptionsDto',
  updateLibraryOptionsDtoFields,
);

const updateMediaPathRequestDtoFields = () => ({
  name: required(text),
  pathInfo: withDefault(MediaPathInfo, {}),
});
export interface UpdateMediaPathRequestDto extends RecordOf<typeof updateMediaPathRequestDtoFields> {}
export const UpdateMediaPathRequestDto: RecordType<UpdateMediaPathRequestDto> = record(
  'UpdateMediaPathRequestDto',
  updateMediaPathRequestDtoFields,
);

const virtualFolderInfoFields = () => ({
  name: text,
  locations: list(text),
  collectionType: CollectionTypeOptions,
  libraryOptions: LibraryOptions,
  itemId: text,
  primaryImageItemId: text,
  refreshProgress: number,
  refreshStatus: text,
});
export interface VirtualFolderInfo extends RecordOf<typeof virtualFolderInfoFields> {}
export const VirtualFolderInfo: RecordType<VirtualFolderInfo> = record('VirtualFolderInfo', virtualFolderInfoFields);

export const CollectionTypeOptions = enumeration('CollectionTypeOptions', () => ({
  movies: 'movies',
  tvshows: 'tvshows',
  music: 'music',
  musicvideos: 'musicvideos',
  homevideos: 'homevideos',
  boxsets: 'boxsets',
  books: 'books',
  mixed: 'mixed',
}));
export type CollectionTypeOptions = ValueOf<typeof CollectionTypeOptions>;

export const EmbeddedSubtitleOptions = enumeration('EmbeddedSubtitleOptions', () => ({
  allowAll: 'AllowAll',
  allowText: 'AllowText',
  allowImage: 'AllowImage',
  allowNone: 'AllowNone',
}));
export type EmbeddedSubtitleOptions = ValueOf<typeof EmbeddedSubtitleOptions>;
