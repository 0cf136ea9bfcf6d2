import {
  bool,
  called,
  enumeration,
  list,
  listOfReadable,
  number,
  type RecordOf,
  type RecordType,
  record,
  required,
  text,
  type ValueOf,
} from '../../../records';
import { Cast, Crew } from './people';
import { JellyseerrMediaInfo } from './requests';

const collectionFields = () => ({
  id: number,
  name: text,
  overview: text,
  posterPath: text,
  backdropPath: text,
  parts: list(MovieResult),
});
export interface Collection extends RecordOf<typeof collectionFields> {}
export const Collection: RecordType<Collection> = record('Collection', collectionFields);

const episodeFields = () => ({
  id: number,
  name: text,
  airDate: text,
  episodeNumber: number,
  overview: text,
  productionCode: text,
  seasonNumber: number,
  showId: number,
  stillPath: text,
  voteAverage: number,
  voteCount: number,
});
export interface Episode extends RecordOf<typeof episodeFields> {}
export const Episode: RecordType<Episode> = record('Episode', episodeFields);

const externalIdsFields = () => ({
  facebookId: text,
  freebaseId: text,
  freebaseMid: text,
  imdbId: text,
  instagramId: text,
  tvdbId: number,
  tvrageId: number,
  twitterId: text,
});
export interface ExternalIds extends RecordOf<typeof externalIdsFields> {}
export const ExternalIds: RecordType<ExternalIds> = record('ExternalIds', externalIdsFields);

const genreFields = () => ({
  id: number,
  name: text,
});
export interface Genre extends RecordOf<typeof genreFields> {}
export const Genre: RecordType<Genre> = record('Genre', genreFields);

const genresMovieGet200ResponseInnerFields = () => ({
  id: number,
  name: text,
});
export interface GenresMovieGet200ResponseInner extends RecordOf<typeof genresMovieGet200ResponseInnerFields> {}
export const GenresMovieGet200ResponseInner: RecordType<GenresMovieGet200ResponseInner> = record(
  'GenresMovieGet200ResponseInner',
  genresMovieGet200ResponseInnerFields,
);

const genresTvGet200ResponseInnerFields = () => ({
  id: number,
  name: text,
});
export interface GenresTvGet200ResponseInner extends RecordOf<typeof genresTvGet200ResponseInnerFields> {}
export const GenresTvGet200ResponseInner: RecordType<GenresTvGet200ResponseInner> = record(
  'GenresTvGet200ResponseInner',
  genresTvGet200ResponseInnerFields,
);

const keywordFields = () => ({
  id: number,
  name: text,
});
export interface Keyword extends RecordOf<typeof keywordFields> {}
export const Keyword: RecordType<Keyword> = record('Keyword', keywordFields);

const languagesGet200ResponseInnerFields = () => ({
  iso6391: called('iso_639_1', text),
  englishName: called('english_name', text),
  name: text,
});
export interface LanguagesGet200ResponseInner extends RecordOf<typeof languagesGet200ResponseInnerFields> {}
export const LanguagesGet200ResponseInner: RecordType<LanguagesGet200ResponseInner> = record(
  'LanguagesGet200ResponseInner',
  languagesGet200ResponseInnerFields,
);

const movieDetailsFields = () => ({
  id: number,
  imdbId: text,
  adult: bool,
  backdropPath: text,
  posterPath: text,
  budget: number,
  genres: list(Genre),
  homepage: text,
  relatedVideos: listOfReadable(RelatedVideo),
  originalLanguage: text,
  originalTitle: text,
  overview: text,
  popularity: number,
  productionCompanies: list(ProductionCompany),
  productionCountries: list(MovieDetailsProductionCountriesInner),
  releaseDate: text,
  releases: MovieDetailsReleases,
  revenue: number,
  runtime: number,
  spokenLanguages: list(SpokenLanguage),
  status: text,
  tagline: text,
  title: text,
  video: bool,
  voteAverage: number,
  voteCount: number,
  credits: MovieDetailsCredits,
  collection: MovieDetailsCollection,
  externalIds: ExternalIds,
  mediaInfo: JellyseerrMediaInfo,
  watchProviders: list(WatchProviders),
});
export interface MovieDetails extends RecordOf<typeof movieDetailsFields> {}
export const MovieDetails: RecordType<MovieDetails> = record('MovieDetails', movieDetailsFields);

const movieDetailsCollectionFields = () => ({
  id: number,
  name: text,
  posterPath: text,
  backdropPath: text,
});
export interface MovieDetailsCollection extends RecordOf<typeof movieDetailsCollectionFields> {}
export const MovieDetailsCollection: RecordType<MovieDetailsCollection> = record(
  'MovieDetailsCollection',
  movieDetailsCollectionFields,
);

const movieDetailsCreditsFields = () => ({
  cast: list(Cast),
  crew: list(Crew),
});
export interface MovieDetailsCredits extends RecordOf<typeof movieDetailsCreditsFields> {}
export const MovieDetailsCredits: RecordType<MovieDetailsCredits> = record(
  'MovieDetailsCredits',
  movieDetailsCreditsFields,
);

const movieDetailsProductionCountriesInnerFields = () => ({
  iso31661: called('iso_3166_1', text),
  name: text,
});
export interface MovieDetailsProductionCountriesInner
  extends RecordOf<typeof movieDetailsProductionCountriesInnerFields> {}
export const MovieDetailsProductionCountriesInner: RecordType<MovieDetailsProductionCountriesInner> = record(
  'MovieDetailsProductionCountriesInner',
  movieDetailsProductionCountriesInnerFields,
);

const movieDetailsReleasesFields = () => ({
  results: list(MovieDetailsReleasesResultsInner),
});
export interface MovieDetailsReleases extends RecordOf<typeof movieDetailsReleasesFields> {}
export const MovieDetailsReleases: RecordType<MovieDetailsReleases> = record(
  'MovieDetailsReleases',
  movieDetailsReleasesFields,
);

const movieDetailsReleasesResultsInnerFields = () => ({
  iso31661: called('iso_3166_1', text),
  rating: text,
  releaseDates: called('release_dates', list(MovieDetailsReleasesResultsInnerReleaseDatesInner)),
});
export interface MovieDetailsReleasesResultsInner extends RecordOf<typeof movieDetailsReleasesResultsInnerFields> {}
export const MovieDetailsReleasesResultsInner: RecordType<MovieDetailsReleasesResultsInner> = record(
  'MovieDetailsReleasesResultsInner',
  movieDetailsReleasesResultsInnerFields,
);

const movieDetailsReleasesResultsInnerReleaseDatesInnerFields = () => ({
  certification: text,
  iso6391: called('iso_639_1', text),
  note: text,
  releaseDate: called('release_date', text),
  type: number,
});
export interface MovieDetailsReleasesResultsInnerReleaseDatesInner
  extends RecordOf<typeof movieDetailsReleasesResultsInnerReleaseDatesInnerFields> {}
export const MovieDetailsReleasesResultsInnerReleaseDatesInner: RecordType<MovieDetailsReleasesResultsInnerReleaseDatesInner> =
  record('MovieDetailsReleasesResultsInnerReleaseDatesInner', movieDetailsReleasesResultsInnerReleaseDatesInnerFields);

const movieMovieIdRatingsGet200ResponseFields = () => ({
  title: text,
  year: number,
  url: text,
  criticsScore: number,
  criticsRating: MovieMovieIdRatingsGet200ResponseCriticsRatingEnum,
  audienceScore: number,
  audienceRating: MovieMovieIdRatingsGet200ResponseAudienceRatingEnum,
});
export interface MovieMovieIdRatingsGet200Response extends RecordOf<typeof movieMovieIdRatingsGet200ResponseFields> {}
export const MovieMovieIdRatingsGet200Response: RecordType<MovieMovieIdRatingsGet200Response> = record(
  'MovieMovieIdRatingsGet200Response',
  movieMovieIdRatingsGet200ResponseFields,
);

const movieMovieIdRatingscombinedGet200ResponseFields = () => ({
  rt: MovieMovieIdRatingsGet200Response,
  imdb: MovieMovieIdRatingscombinedGet200ResponseImdb,
});
export interface MovieMovieIdRatingscombinedGet200Response
  extends RecordOf<typeof movieMovieIdRatingscombinedGet200ResponseFields> {}
export const MovieMovieIdRatingscombinedGet200Response: RecordType<MovieMovieIdRatingscombinedGet200Response> = record(
  'MovieMovieIdRatingscombinedGet200Response',
  movieMovieIdRatingscombinedGet200ResponseFields,
);

const movieMovieIdRatingscombinedGet200ResponseImdbFields = () => ({
  title: text,
  url: text,
  criticsScore: number,
});
export interface MovieMovieIdRatingscombinedGet200ResponseImdb
  extends RecordOf<typeof movieMovieIdRatingscombinedGet200ResponseImdbFields> {}
export const MovieMovieIdRatingscombinedGet200ResponseImdb: RecordType<MovieMovieIdRatingscombinedGet200ResponseImdb> =
  record('MovieMovieIdRatingscombinedGet200ResponseImdb', movieMovieIdRatingscombinedGet200ResponseImdbFields);

const movieResultFields = () => ({
  id: required(number),
  mediaType: required(text),
  title: required(text),
  popularity: number,
  posterPath: text,
  backdropPath: text,
  voteCount: number,
  voteAverage: number,
  genreIds: list(number),
  overview: text,
  originalLanguage: text,
  originalTitle: text,
  releaseDate: text,
  adult: bool,
  video: bool,
  mediaInfo: JellyseerrMediaInfo,
});
export interface MovieResult extends RecordOf<typeof movieResultFields> {}
export const MovieResult: RecordType<MovieResult> = record('MovieResult', movieResultFields);

const networkFields = () => ({
  id: number,
  logoPath: text,
  originCountry: text,
  name: text,
});
export interface Network extends RecordOf<typeof networkFields> {}
export const Network: RecordType<Network> = record('Network', networkFields);

const productionCompanyFields = () => ({
  id: number,
  logoPath: text,
  originCountry: text,
  name: text,
});
export interface ProductionCompany extends RecordOf<typeof productionCompanyFields> {}
export const ProductionCompany: RecordType<ProductionCompany> = record('ProductionCompany', productionCompanyFields);

const regionsGet200ResponseInnerFields = () => ({
  iso31661: called('iso_3166_1', text),
  englishName: called('english_name', text),
});
export interface RegionsGet200ResponseInner extends RecordOf<typeof regionsGet200ResponseInnerFields> {}
export const RegionsGet200ResponseInner: RecordType<RegionsGet200ResponseInner> = record(
  'RegionsGet200ResponseInner',
  regionsGet200ResponseInnerFields,
);

const relatedVideoFields = () => ({
  url: text,
  key: text,
  name: text,
  size: number,
  type: RelatedVideoTypeEnum,
  site: RelatedVideoSiteEnum,
});
export interface RelatedVideo extends RecordOf<typeof relatedVideoFields> {}
export const RelatedVideo: RecordType<RelatedVideo> = record('RelatedVideo', relatedVideoFields);

const seasonFields = () => ({
  id: number,
  airDate: text,
  episodeCount: number,
  name: text,
  overview: text,
  posterPath: text,
  seasonNumber: number,
  episodes: list(Episode),
});
export interface Season extends RecordOf<typeof seasonFields> {}
export const Season: RecordType<Season> = record('Season', seasonFields);

const spokenLanguageFields = () => ({
  englishName: text,
  iso6391: called('iso_639_1', text),
  name: text,
});
export interface SpokenLanguage extends RecordOf<typeof spokenLanguageFields> {}
export const SpokenLanguage: RecordType<SpokenLanguage> = record('SpokenLanguage', spokenLanguageFields);

const tvDetailsFields = () => ({
  id: number,
  backdropPath: text,
  posterPath: text,
  contentRatings: TvDetailsContentRatings,
  createdBy: list(TvDetailsCreatedByInner),
  episodeRunTime: list(number),
  firstAirDate: text,
  genres: list(Genre),
  homepage: text,
  inProduction: bool,
  languages: list(text),
  lastAirDate: text,
  lastEpisodeToAir: Episode,
  name: text,
  nextEpisodeToAir: Episode,
  networks: list(ProductionCompany),
  numberOfEpisodes: number,
  /** Unset by newer servers, which call it "numberOfSeasons". */
  numberOfSeason: number,
  originCountry: list(text),
  originalLanguage: text,
  originalName: text,
  overview: text,
  popularity: number,
  productionCompanies: list(ProductionCompany),
  productionCountries: list(MovieDetailsProductionCountriesInner),
  spokenLanguages: list(SpokenLanguage),
  seasons: list(Season),
  status: text,
  tagline: text,
  type: text,
  voteAverage: number,
  voteCount: number,
  credits: MovieDetailsCredits,
  externalIds: ExternalIds,
  keywords: list(Keyword),
  mediaInfo: JellyseerrMediaInfo,
  watchProviders: list(WatchProviders),
});
export interface TvDetails extends RecordOf<typeof tvDetailsFields> {}
export const TvDetails: RecordType<TvDetails> = record('TvDetails', tvDetailsFields);

const tvDetailsContentRatingsFields = () => ({
  results: list(TvDetailsContentRatingsResultsInner),
});
export interface TvDetailsContentRatings extends RecordOf<typeof tvDetailsContentRatingsFields> {}
export const TvDetailsContentRatings: RecordType<TvDetailsContentRatings> = record(
  'TvDetailsContentRatings',
  tvDetailsContentRatingsFields,
);

const tvDetailsContentRatingsResultsInnerFields = () => ({
  iso31661: called('iso_3166_1', text),
  rating: text,
});
export interface TvDetailsContentRatingsResultsInner
  extends RecordOf<typeof tvDetailsContentRatingsResultsInnerFields> {}
export const TvDetailsContentRatingsResultsInner: RecordType<TvDetailsContentRatingsResultsInner> = record(
  'TvDetailsContentRatingsResultsInner',
  tvDetailsContentRatingsResultsInnerFields,
);

const tvDetailsCreatedByInnerFields = () => ({
  id: number,
  name: text,
  gender: number,
  profilePath: text,
});
export interface TvDetailsCreatedByInner extends RecordOf<typeof tvDetailsCreatedByInnerFields> {}
export const TvDetailsCreatedByInner: RecordType<TvDetailsCreatedByInner> = record(
  'TvDetailsCreatedByInner',
  tvDetailsCreatedByInnerFields,
);

const tvResultFields = () => ({
  id: number,
  mediaType: text,
  popularity: number,
  posterPath: text,
  backdropPath: text,
  voteCount: number,
  voteAverage: number,
  genreIds: list(number),
  overview: text,
  originalLanguage: text,
  name: text,
  originalName: text,
  originCountry: list(text),
  firstAirDate: text,
  mediaInfo: JellyseerrMediaInfo,
});
export interface TvResult extends RecordOf<typeof tvResultFields> {}
export const TvResult: RecordType<TvResult> = record('TvResult', tvResultFields);

const tvTvIdRatingsGet200ResponseFields = () => ({
  title: text,
  year: number,
  url: text,
  criticsScore: number,
  criticsRating: TvTvIdRatingsGet200ResponseCriticsRatingEnum,
});
export interface TvTvIdRatingsGet200Response extends RecordOf<typeof tvTvIdRatingsGet200ResponseFields> {}
export const TvTvIdRatingsGet200Response: RecordType<TvTvIdRatingsGet200Response> = record(
  'TvTvIdRatingsGet200Response',
  tvTvIdRatingsGet200ResponseFields,
);

const watchProviderDetailsFields = () => ({
  displayPriority: number,
  logoPath: text,
  id: number,
  name: text,
});
export interface WatchProviderDetails extends RecordOf<typeof watchProviderDetailsFields> {}
export const WatchProviderDetails: RecordType<WatchProviderDetails> = record(
  'WatchProviderDetails',
  watchProviderDetailsFields,
);

const watchProviderRegionFields = () => ({
  iso31661: called('iso_3166_1', text),
  englishName: called('english_name', text),
  nativeName: called('native_name', text),
});
export interface WatchProviderRegion extends RecordOf<typeof watchProviderRegionFields> {}
export const WatchProviderRegion: RecordType<WatchProviderRegion> = record(
  'WatchProviderRegion',
  watchProviderRegionFields,
);

const watchProvidersFields = () => ({
  iso31661: called('iso_3166_1', text),
  link: text,
  buy: list(WatchProviderDetails),
  flatrate: list(WatchProviderDetails),
});
export interface WatchProviders extends RecordOf<typeof watchProvidersFields> {}
export const WatchProviders: RecordType<WatchProviders> = record('WatchProviders', watchProvidersFields);

export const MovieMovieIdRatingsGet200ResponseAudienceRatingEnum = enumeration(
  'MovieMovieIdRatingsGet200ResponseAudienceRatingEnum',
  () => ({
    spilled: 'Spilled',
    upright: 'Upright',
  }),
);
export type MovieMovieIdRatingsGet200ResponseAudienceRatingEnum = ValueOf<
  typeof MovieMovieIdRatingsGet200ResponseAudienceRatingEnum
>;

export const MovieMovieIdRatingsGet200ResponseCriticsRatingEnum = enumeration(
  'MovieMovieIdRatingsGet200ResponseCriticsRatingEnum',
  () => ({
    rotten: 'Rotten',
    fresh: 'Fresh',
    certifiedFresh: 'Certified Fresh',
  }),
);
export type MovieMovieIdRatingsGet200ResponseCriticsRatingEnum = ValueOf<
  typeof MovieMovieIdRatingsGet200ResponseCriticsRatingEnum
>;

export const RelatedVideoSiteEnum = enumeration('RelatedVideoSiteEnum', () => ({
  youTube: 'YouTube',
}));
export type RelatedVideoSiteEnum = ValueOf<typeof RelatedVideoSiteEnum>;

export const RelatedVideoTypeEnum = enumeration('RelatedVideoTypeEnum', () => ({
  clip: 'Clip',
  teaser: 'Teaser',
  trailer: 'Trailer',
  featurette: 'Featurette',
  openingCredits: 'Opening Credits',
  behindTheScenes: 'Behind the Scenes',
  bloopers: 'Bloopers',
}));
export type RelatedVideoTypeEnum = ValueOf<typeof RelatedVideoTypeEnum>;

export const TvTvIdRatingsGet200ResponseCriticsRatingEnum = enumeration(
  'TvTvIdRatingsGet200ResponseCriticsRatingEnum',
  () => ({
    rotten: 'Rotten',
    fresh: 'Fresh',
  }),
);
export type TvTvIdRatingsGet200ResponseCriticsRatingEnum = ValueOf<typeof TvTvIdRatingsGet200ResponseCriticsRatingEnum>;
