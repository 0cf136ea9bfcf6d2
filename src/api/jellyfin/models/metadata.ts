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
} from '../../../records';
import { enumeration, record } from '../declare';
import { LyricDto } from './media';
import { NameValuePair } from './server';
import { CollectionType } from './shared';

const albumInfoFields = () => ({
  name: text,
  originalTitle: text,
  path: text,
  metadataLanguage: text,
  metadataCountryCode: text,
  providerIds: map(text),
  year: int,
  indexNumber: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  isAutomated: bool,
  albumArtists: list(text),
  artistProviderIds: map(text),
  songInfos: list(SongInfo),
});
export interface AlbumInfo extends RecordOf<typeof albumInfoFields> {}
export const AlbumInfo: RecordType<AlbumInfo> = record('AlbumInfo', albumInfoFields);

const albumInfoRemoteSearchQueryFields = () => ({
  searchInfo: AlbumInfo,
  itemId: text,
  searchProviderName: text,
  includeDisabledProviders: bool,
});
export interface AlbumInfoRemoteSearchQuery extends RecordOf<typeof albumInfoRemoteSearchQueryFields> {}
export const AlbumInfoRemoteSearchQuery: RecordType<AlbumInfoRemoteSearchQuery> = record(
  'AlbumInfoRemoteSearchQuery',
  albumInfoRemoteSearchQueryFields,
);

const artistInfoFields = () => ({
  name: text,
  originalTitle: text,
  path: text,
  metadataLanguage: text,
  metadataCountryCode: text,
  providerIds: map(text),
  year: int,
  indexNumber: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  isAutomated: bool,
  songInfos: list(SongInfo),
});
export interface ArtistInfo extends RecordOf<typeof artistInfoFields> {}
export const ArtistInfo: RecordType<ArtistInfo> = record('ArtistInfo', artistInfoFields);

const artistInfoRemoteSearchQueryFields = () => ({
  searchInfo: ArtistInfo,
  itemId: text,
  searchProviderName: text,
  includeDisabledProviders: bool,
});
export interface ArtistInfoRemoteSearchQuery extends RecordOf<typeof artistInfoRemoteSearchQueryFields> {}
export const ArtistInfoRemoteSearchQuery: RecordType<ArtistInfoRemoteSearchQuery> = record(
  'ArtistInfoRemoteSearchQuery',
  artistInfoRemoteSearchQueryFields,
);

const bookInfoFields = () => ({
  name: text,
  originalTitle: text,
  path: text,
  metadataLanguage: text,
  metadataCountryCode: text,
  providerIds: map(text),
  year: int,
  indexNumber: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  isAutomated: bool,
  seriesName: text,
});
export interface BookInfo extends RecordOf<typeof bookInfoFields> {}
export const BookInfo: RecordType<BookInfo> = record('BookInfo', bookInfoFields);

const bookInfoRemoteSearchQueryFields = () => ({
  searchInfo: BookInfo,
  itemId: text,
  searchProviderName: text,
  includeDisabledProviders: bool,
});
export interface BookInfoRemoteSearchQuery extends RecordOf<typeof bookInfoRemoteSearchQueryFields> {}
export const BookInfoRemoteSearchQuery: RecordType<BookInfoRemoteSearchQuery> = record(
  'BookInfoRemoteSearchQuery',
  bookInfoRemoteSearchQueryFields,
);

const boxSetInfoFields = () => ({
  name: text,
  originalTitle: text,
  path: text,
  metadataLanguage: text,
  metadataCountryCode: text,
  providerIds: map(text),
  year: int,
  indexNumber: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  isAutomated: bool,
});
export interface BoxSetInfo extends RecordOf<typeof boxSetInfoFields> {}
export const BoxSetInfo: RecordType<BoxSetInfo> = record('BoxSetInfo', boxSetInfoFields);

const boxSetInfoRemoteSearchQueryFields = () => ({
  searchInfo: BoxSetInfo,
  itemId: text,
  searchProviderName: text,
  includeDisabledProviders: bool,
});
export interface BoxSetInfoRemoteSearchQuery extends RecordOf<typeof boxSetInfoRemoteSearchQueryFields> {}
export const BoxSetInfoRemoteSearchQuery: RecordType<BoxSetInfoRemoteSearchQuery> = record(
  'BoxSetInfoRemoteSearchQuery',
  boxSetInfoRemoteSearchQueryFields,
);

const countryInfoFields = () => ({
  name: text,
  displayName: text,
  twoLetterISORegionName: text,
  threeLetterISORegionName: text,
});
export interface CountryInfo extends RecordOf<typeof countryInfoFields> {}
export const CountryInfo: RecordType<CountryInfo> = record('CountryInfo', countryInfoFields);

const cultureDtoFields = () => ({
  name: text,
  displayName: text,
  twoLetterISOLanguageName: text,
  threeLetterISOLanguageName: text,
  threeLetterISOLanguageNames: list(text),
});
export interface CultureDto extends RecordOf<typeof cultureDtoFields> {}
export const CultureDto: RecordType<CultureDto> = record('CultureDto', cultureDtoFields);

const externalIdInfoFields = () => ({
  name: text,
  key: text,
  type: ExternalIdMediaType,
  urlFormatString: text,
});
export interface ExternalIdInfo extends RecordOf<typeof externalIdInfoFields> {}
export const ExternalIdInfo: RecordType<ExternalIdInfo> = record('ExternalIdInfo', externalIdInfoFields);

const metadataConfigurationFields = () => ({
  useFileCreationTimeForDateAdded: bool,
});
export interface MetadataConfiguration extends RecordOf<typeof metadataConfigurationFields> {}
export const MetadataConfiguration: RecordType<MetadataConfiguration> = record(
  'MetadataConfiguration',
  metadataConfigurationFields,
);

const metadataEditorInfoFields = () => ({
  parentalRatingOptions: list(ParentalRating),
  countries: list(CountryInfo),
  cultures: list(CultureDto),
  externalIdInfos: list(ExternalIdInfo),
  contentType: CollectionType,
  contentTypeOptions: list(NameValuePair),
});
export interface MetadataEditorInfo extends RecordOf<typeof metadataEditorInfoFields> {}
export const MetadataEditorInfo: RecordType<MetadataEditorInfo> = record(
  'MetadataEditorInfo',
  metadataEditorInfoFields,
);

const metadataOptionsFields = () => ({
  itemType: text,
  disabledMetadataSavers: list(text),
  localMetadataReaderOrder: list(text),
  disabledMetadataFetchers: list(text),
  metadataFetcherOrder: list(text),
  disabledImageFetchers: list(text),
  imageFetcherOrder: list(text),
});
export interface MetadataOptions extends RecordOf<typeof metadataOptionsFields> {}
export const MetadataOptions: RecordType<MetadataOptions> = record('MetadataOptions', metadataOptionsFields);

const movieInfoFields = () => ({
  name: text,
  originalTitle: text,
  path: text,
  metadataLanguage: text,
  metadataCountryCode: text,
  providerIds: map(text),
  year: int,
  indexNumber: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  isAutomated: bool,
});
export interface MovieInfo extends RecordOf<typeof movieInfoFields> {}
export const MovieInfo: RecordType<MovieInfo> = record('MovieInfo', movieInfoFields);

const movieInfoRemoteSearchQueryFields = () => ({
  searchInfo: MovieInfo,
  itemId: text,
  searchProviderName: text,
  includeDisabledProviders: bool,
});
export interface MovieInfoRemoteSearchQuery extends RecordOf<typeof movieInfoRemoteSearchQueryFields> {}
export const MovieInfoRemoteSearchQuery: RecordType<MovieInfoRemoteSearchQuery> = record(
  'MovieInfoRemoteSearchQuery',
  movieInfoRemoteSearchQueryFields,
);

const musicVideoInfoFields = () => ({
  name: text,
  originalTitle: text,
  path: text,
  metadataLanguage: text,
  metadataCountryCode: text,
  providerIds: map(text),
  year: int,
  indexNumber: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  isAutomated: bool,
  artists: list(text),
});
export interface MusicVideoInfo extends RecordOf<typeof musicVideoInfoFields> {}
export const MusicVideoInfo: RecordType<MusicVideoInfo> = record('MusicVideoInfo', musicVideoInfoFields);

const musicVideoInfoRemoteSearchQueryFields = () => ({
  searchInfo: MusicVideoInfo,
  itemId: text,
  searchProviderName: text,
  includeDisabledProviders: bool,
});
export interface MusicVideoInfoRemoteSearchQuery extends RecordOf<typeof musicVideoInfoRemoteSearchQueryFields> {}
export const MusicVideoInfoRemoteSearchQuery: RecordType<MusicVideoInfoRemoteSearchQuery> = record(
  'MusicVideoInfoRemoteSearchQuery',
  musicVideoInfoRemoteSearchQueryFields,
);

const parentalRatingFields = () => ({
  name: text,
  value: int,
});
export interface ParentalRating extends RecordOf<typeof parentalRatingFields> {}
export const ParentalRating: RecordType<ParentalRating> = record('ParentalRating', parentalRatingFields);

const personLookupInfoFields = () => ({
  name: text,
  originalTitle: text,
  path: text,
  metadataLanguage: text,
  metadataCountryCode: text,
  providerIds: map(text),
  year: int,
  indexNumber: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  isAutomated: bool,
});
export interface PersonLookupInfo extends RecordOf<typeof personLookupInfoFields> {}
export const PersonLookupInfo: RecordType<PersonLookupInfo> = record('PersonLookupInfo', personLookupInfoFields);

const personLookupInfoRemoteSearchQueryFields = () => ({
  searchInfo: PersonLookupInfo,
  itemId: text,
  searchProviderName: text,
  includeDisabledProviders: bool,
});
export interface PersonLookupInfoRemoteSearchQuery extends RecordOf<typeof personLookupInfoRemoteSearchQueryFields> {}
export const PersonLookupInfoRemoteSearchQuery: RecordType<PersonLookupInfoRemoteSearchQuery> = record(
  'PersonLookupInfoRemoteSearchQuery',
  personLookupInfoRemoteSearchQueryFields,
);

const remoteLyricInfoDtoFields = () => ({
  id: text,
  providerName: text,
  lyrics: LyricDto,
});
export interface RemoteLyricInfoDto extends RecordOf<typeof remoteLyricInfoDtoFields> {}
export const RemoteLyricInfoDto: RecordType<RemoteLyricInfoDto> = record(
  'RemoteLyricInfoDto',
  remoteLyricInfoDtoFields,
);

const remoteSearchResultFields = () => ({
  name: text,
  providerIds: map(text),
  productionYear: int,
  indexNumber: int,
  indexNumberEnd: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  imageUrl: text,
  searchProviderName: text,
  overview: text,
  albumArtist: RemoteSearchResult,
  artists: list(RemoteSearchResult),
});
export interface RemoteSearchResult extends RecordOf<typeof remoteSearchResultFields> {}
export const RemoteSearchResult: RecordType<RemoteSearchResult> = record(
  'RemoteSearchResult',
  remoteSearchResultFields,
);

const remoteSubtitleInfoFields = () => ({
  threeLetterISOLanguageName: text,
  id: text,
  providerName: text,
  name: text,
  format: text,
  author: text,
  comment: text,
  dateCreated: dateTime,
  communityRating: number,
  frameRate: number,
  downloadCount: int,
  isHashMatch: bool,
  aiTranslated: bool,
  machineTranslated: bool,
  forced: bool,
  hearingImpaired: bool,
});
export interface RemoteSubtitleInfo extends RecordOf<typeof remoteSubtitleInfoFields> {}
export const RemoteSubtitleInfo: RecordType<RemoteSubtitleInfo> = record(
  'RemoteSubtitleInfo',
  remoteSubtitleInfoFields,
);

const seriesInfoFields = () => ({
  name: text,
  originalTitle: text,
  path: text,
  metadataLanguage: text,
  metadataCountryCode: text,
  providerIds: map(text),
  year: int,
  indexNumber: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  isAutomated: bool,
});
export interface SeriesInfo extends RecordOf<typeof seriesInfoFields> {}
export const SeriesInfo: RecordType<SeriesInfo> = record('SeriesInfo', seriesInfoFields);

const seriesInfoRemoteSearchQueryFields = () => ({
  searchInfo: SeriesInfo,
  itemId: text,
  searchProviderName: text,
  includeDisabledProviders: bool,
});
export interface SeriesInfoRemoteSearchQuery extends RecordOf<typeof seriesInfoRemoteSearchQueryFields> {}
export const SeriesInfoRemoteSearchQuery: RecordType<SeriesInfoRemoteSearchQuery> = record(
  'SeriesInfoRemoteSearchQuery',
  seriesInfoRemoteSearchQueryFields,
);

const songInfoFields = () => ({
  name: text,
  originalTitle: text,
  path: text,
  metadataLanguage: text,
  metadataCountryCode: text,
  providerIds: map(text),
  year: int,
  indexNumber: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  isAutomated: bool,
  albumArtists: list(text),
  album: text,
  artists: list(text),
});
export interface SongInfo extends RecordOf<typeof songInfoFields> {}
export const SongInfo: RecordType<SongInfo> = record('SongInfo', songInfoFields);

const subtitleOptionsFields = () => ({
  skipIfEmbeddedSubtitlesPresent: bool,
  skipIfAudioTrackMatches: bool,
  downloadLanguages: list(text),
  downloadMovieSubtitles: bool,
  downloadEpisodeSubtitles: bool,
  openSubtitlesUsername: text,
  openSubtitlesPasswordHash: text,
  isOpenSubtitleVipAccount: bool,
  requirePerfectMatch: bool,
});
export interface SubtitleOptions extends RecordOf<typeof subtitleOptionsFields> {}
export const SubtitleOptions: RecordType<SubtitleOptions> = record('SubtitleOptions', subtitleOptionsFields);

const trailerInfoFields = () => ({
  name: text,
  originalTitle: text,
  path: text,
  metadataLanguage: text,
  metadataCountryCode: text,
  providerIds: map(text),
  year: int,
  indexNumber: int,
  parentIndexNumber: int,
  premiereDate: dateTime,
  isAutomated: bool,
});
export interface TrailerInfo extends RecordOf<typeof trailerInfoFields> {}
export const TrailerInfo: RecordType<TrailerInfo> = record('TrailerInfo', trailerInfoFields);

const trailerInfoRemoteSearchQueryFields = () => ({
  searchInfo: TrailerInfo,
  itemId: text,
  searchProviderName: text,
  includeDisabledProviders: bool,
});
export interface TrailerInfoRemoteSearchQuery extends RecordOf<typeof trailerInfoRemoteSearchQueryFields> {}
export const TrailerInfoRemoteSearchQuery: RecordType<TrailerInfoRemoteSearchQuery> = record(
  'TrailerInfoRemoteSearchQuery',
  trailerInfoRemoteSearchQueryFields,
);

const uploadSubtitleDtoFields = () => ({
  language: required(text),
  format: required(text),
  isForced: required(bool),
  isHearingImpaired: required(bool),
  data: required(text),
});
export interface UploadSubtitleDto extends RecordOf<typeof uploadSubtitleDtoFields> {}
export const UploadSubtitleDto: RecordType<UploadSubtitleDto> = record('UploadSubtitleDto', uploadSubtitleDtoFields);

const xbmcMetadataOptionsFields = () => ({
  userId: text,
  releaseDateFormat: text,
  saveImagePathsInNfo: bool,
  enablePathSubstitution: bool,
  enableExtraThumbsDuplication: bool,
});
export interface XbmcMetadataOptions extends RecordOf<typeof xbmcMetadataOptionsFields> {}
export const XbmcMetadataOptions: RecordType<XbmcMetadataOptions> = record(
  'XbmcMetadataOptions',
  xbmcMetadataOptionsFields,
);

export const ExternalIdMediaType = enumeration('ExternalIdMediaType', () => ({
  album: 'Album',
  albumArtist: 'AlbumArtist',
  artist: 'Artist',
  boxSet: 'BoxSet',
  episode: 'Episode',
  movie: 'Movie',
  otherArtist: 'OtherArtist',
  person: 'Person',
  releaseGroup: 'ReleaseGroup',
  season: 'Season',
  series: 'Series',
  track: 'Track',
  book: 'Book',
}));
export type ExternalIdMediaType = ValueOf<typeof ExternalIdMediaType>;
