import {
  bool,
  list,
  nullWhenUnset,
  number,
  type RecordOf,
  type RecordType,
  record,
  required,
  text,
} from '../../../records';
import { Genre, MovieResult, Network, ProductionCompany, SpokenLanguage, TvResult } from './media';

const discoverGenresliderMovieGet200ResponseInnerFields = () => ({
  id: number,
  backdrops: list(text),
  name: text,
});
export interface DiscoverGenresliderMovieGet200ResponseInner
  extends RecordOf<typeof discoverGenresliderMovieGet200ResponseInnerFields> {}
export const DiscoverGenresliderMovieGet200ResponseInner: RecordType<DiscoverGenresliderMovieGet200ResponseInner> =
  record('DiscoverGenresliderMovieGet200ResponseInner', discoverGenresliderMovieGet200ResponseInnerFields);

const discoverMoviesGenreGenreIdGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  genre: Genre,
  results: list(MovieResult),
});
export interface DiscoverMoviesGenreGenreIdGet200Response
  extends RecordOf<typeof discoverMoviesGenreGenreIdGet200ResponseFields> {}
export const DiscoverMoviesGenreGenreIdGet200Response: RecordType<DiscoverMoviesGenreGenreIdGet200Response> = record(
  'DiscoverMoviesGenreGenreIdGet200Response',
  discoverMoviesGenreGenreIdGet200ResponseFields,
);

const discoverMoviesGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  results: list(MovieResult),
});
export interface DiscoverMoviesGet200Response extends RecordOf<typeof discoverMoviesGet200ResponseFields> {}
export const DiscoverMoviesGet200Response: RecordType<DiscoverMoviesGet200Response> = record(
  'DiscoverMoviesGet200Response',
  discoverMoviesGet200ResponseFields,
);

const discoverMoviesLanguageLanguageGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  language: SpokenLanguage,
  results: list(MovieResult),
});
export interface DiscoverMoviesLanguageLanguageGet200Response
  extends RecordOf<typeof discoverMoviesLanguageLanguageGet200ResponseFields> {}
export const DiscoverMoviesLanguageLanguageGet200Response: RecordType<DiscoverMoviesLanguageLanguageGet200Response> =
  record('DiscoverMoviesLanguageLanguageGet200Response', discoverMoviesLanguageLanguageGet200ResponseFields);

const discoverMoviesStudioStudioIdGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  studio: ProductionCompany,
  results: list(MovieResult),
});
export interface DiscoverMoviesStudioStudioIdGet200Response
  extends RecordOf<typeof discoverMoviesStudioStudioIdGet200ResponseFields> {}
export const DiscoverMoviesStudioStudioIdGet200Response: RecordType<DiscoverMoviesStudioStudioIdGet200Response> =
  record('DiscoverMoviesStudioStudioIdGet200Response', discoverMoviesStudioStudioIdGet200ResponseFields);

const discoverSliderFields = () => ({
  type: required(number),
  title: nullWhenUnset(text),
  enabled: required(bool),
  data: nullWhenUnset(text),
  id: number,
  isBuiltIn: bool,
});
export interface DiscoverSlider extends RecordOf<typeof discoverSliderFields> {}
export const DiscoverSlider: RecordType<DiscoverSlider> = record('DiscoverSlider', discoverSliderFields);

const discoverTvGenreGenreIdGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  genre: Genre,
  results: list(TvResult),
});
export interface DiscoverTvGenreGenreIdGet200Response
  extends RecordOf<typeof discoverTvGenreGenreIdGet200ResponseFields> {}
export const DiscoverTvGenreGenreIdGet200Response: RecordType<DiscoverTvGenreGenreIdGet200Response> = record(
  'DiscoverTvGenreGenreIdGet200Response',
  discoverTvGenreGenreIdGet200ResponseFields,
);

const discoverTvGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  results: list(TvResult),
});
export interface DiscoverTvGet200Response extends RecordOf<typeof discoverTvGet200ResponseFields> {}
export const DiscoverTvGet200Response: RecordType<DiscoverTvGet200Response> = record(
  'DiscoverTvGet200Response',
  discoverTvGet200ResponseFields,
);

const discoverTvLanguageLanguageGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  language: SpokenLanguage,
  results: list(TvResult),
});
export interface DiscoverTvLanguageLanguageGet200Response
  extends RecordOf<typeof discoverTvLanguageLanguageGet200ResponseFields> {}
export const DiscoverTvLanguageLanguageGet200Response: RecordType<DiscoverTvLanguageLanguageGet200Response> = record(
  'DiscoverTvLanguageLanguageGet200Response',
  discoverTvLanguageLanguageGet200ResponseFields,
);

const discoverTvNetworkNetworkIdGet200ResponseFields = () => ({
  page: number,
  totalPages: number,
  totalResults: number,
  network: Network,
  results: list(TvResult),
});
export interface DiscoverTvNetworkNetworkIdGet200Response
  extends RecordOf<typeof discoverTvNetworkNetworkIdGet200ResponseFields> {}
export const DiscoverTvNetworkNetworkIdGet200Response: RecordType<DiscoverTvNetworkNetworkIdGet200Response> = record(
  'DiscoverTvNetworkNetworkIdGet200Response',
  discoverTvNetworkNetworkIdGet200ResponseFields,
);

const settingsDiscoverAddPostRequestFields = () => ({
  title: text,
  type: number,
  data: text,
});
export interface SettingsDiscoverAddPostRequest extends RecordOf<typeof settingsDiscoverAddPostRequestFields> {}
export const SettingsDiscoverAddPostRequest: RecordType<SettingsDiscoverAddPostRequest> = record(
  'SettingsDiscoverAddPostRequest',
  settingsDiscoverAddPostRequestFields,
);

const settingsDiscoverSliderIdPutRequestFields = () => ({
  title: text,
  type: number,
  data: text,
});
export interface SettingsDiscoverSliderIdPutRequest extends RecordOf<typeof settingsDiscoverSliderIdPutRequestFields> {}
export const SettingsDiscoverSliderIdPutRequest: RecordType<SettingsDiscoverSliderIdPutRequest> = record(
  'SettingsDiscoverSliderIdPutRequest',
  settingsDiscoverSliderIdPutRequestFields,
);
