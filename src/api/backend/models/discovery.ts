import {
  called,
  date,
  dateTime,
  list,
  number,
  type RecordOf,
  type RecordType,
  record,
  required,
  text,
  withDefault,
} from '../../../records';
import { TraktAirs, TraktFavoritedBy, TraktMediaIds, TraktMediaInfo, TraktMovie } from './trakt';

const getanticipatedmoviesResponseFields = () => ({
  totalItems: number,
  limit: number,
  page: number,
  totalPages: number,
  data: list(GetanticipatedmoviesResponseDataInner),
});
export interface GetanticipatedmoviesResponse extends RecordOf<typeof getanticipatedmoviesResponseFields> {}
export const GetanticipatedmoviesResponse: RecordType<GetanticipatedmoviesResponse> = record(
  'GetanticipatedmoviesResponse',
  getanticipatedmoviesResponseFields,
);

const getanticipatedmoviesResponseDataInnerFields = () => ({
  listCount: called('list_count', required(number)),
  movie: withDefault(TraktMediaInfo, {}),
  tagline: text,
  overview: text,
  released: date,
  runtime: number,
  country: text,
  trailer: text,
  homepage: text,
  status: text,
  rating: number,
  votes: number,
  commentCount: called('comment_count', number),
  updatedAt: called('updated_at', dateTime),
  language: text,
  availableTranslations: called('available_translations', list(text)),
  genres: list(text),
  certification: text,
});
export interface GetanticipatedmoviesResponseDataInner
  extends RecordOf<typeof getanticipatedmoviesResponseDataInnerFields> {}
export const GetanticipatedmoviesResponseDataInner: RecordType<GetanticipatedmoviesResponseDataInner> = record(
  'GetanticipatedmoviesResponseDataInner',
  getanticipatedmoviesResponseDataInnerFields,
);

const getanticipatedshowsResponseFields = () => ({
  totalItems: number,
  limit: number,
  page: number,
  totalPages: number,
  data: list(GetanticipatedshowsResponseDataInner),
});
export interface GetanticipatedshowsResponse extends RecordOf<typeof getanticipatedshowsResponseFields> {}
export const GetanticipatedshowsResponse: RecordType<GetanticipatedshowsResponse> = record(
  'GetanticipatedshowsResponse',
  getanticipatedshowsResponseFields,
);

const getanticipatedshowsResponseDataInnerFields = () => ({
  listCount: called('list_count', required(number)),
  show_: called('show', withDefault(TraktMediaInfo, {})),
  tagline: text,
  overview: text,
  firstAired: called('first_aired', dateTime),
  airs: TraktAirs,
  runtime: number,
  certification: text,
  network: text,
  country: text,
  trailer: text,
  homepage: text,
  status: text,
  rating: number,
  votes: number,
  commentCount: called('comment_count', number),
  updatedAt: called('updated_at', dateTime),
  language: text,
  availableTranslations: called('available_translations', list(text)),
  genres: list(text),
  airedEpisodes: called('aired_episodes', number),
});
export interface GetanticipatedshowsResponseDataInner
  extends RecordOf<typeof getanticipatedshowsResponseDataInnerFields> {}
export const GetanticipatedshowsResponseDataInner: RecordType<GetanticipatedshowsResponseDataInner> = record(
  'GetanticipatedshowsResponseDataInner',
  getanticipatedshowsResponseDataInnerFields,
);

const getpopularmoviesResponseFields = () => ({
  totalItems: number,
  limit: number,
  page: number,
  totalPages: number,
  data: list(GetpopularmoviesResponseDataInner),
});
export interface GetpopularmoviesResponse extends RecordOf<typeof getpopularmoviesResponseFields> {}
export const GetpopularmoviesResponse: RecordType<GetpopularmoviesResponse> = record(
  'GetpopularmoviesResponse',
  getpopularmoviesResponseFields,
);

const getpopularmoviesResponseDataInnerFields = () => ({
  title: text,
  year: number,
  ids: TraktMediaIds,
  tagline: text,
  overview: text,
  released: date,
  runtime: number,
  country: text,
  trailer: text,
  homepage: text,
  status: text,
  rating: number,
  votes: number,
  commentCount: called('comment_count', number),
  updatedAt: called('updated_at', dateTime),
  language: text,
  availableTranslations: called('available_translations', list(text)),
  genres: list(text),
  certification: text,
});
export interface GetpopularmoviesResponseDataInner extends RecordOf<typeof getpopularmoviesResponseDataInnerFields> {}
export const GetpopularmoviesResponseDataInner: RecordType<GetpopularmoviesResponseDataInner> = record(
  'GetpopularmoviesResponseDataInner',
  getpopularmoviesResponseDataInnerFields,
);

const getpopularshowsResponseFields = () => ({
  totalItems: number,
  limit: number,
  page: number,
  totalPages: number,
  data: list(GetpopularshowsResponseDataInner),
});
export interface GetpopularshowsResponse extends RecordOf<typeof getpopularshowsResponseFields> {}
export const GetpopularshowsResponse: RecordType<GetpopularshowsResponse> = record(
  'GetpopularshowsResponse',
  getpopularshowsResponseFields,
);

const getpopularshowsResponseDataInnerFields = () => ({
  title: required(text),
  year: required(number),
  ids: withDefault(TraktMediaIds, {}),
  tagline: text,
  overview: text,
  firstAired: called('first_aired', dateTime),
  airs: TraktAirs,
  runtime: number,
  certification: text,
  network: text,
  country: text,
  trailer: text,
  homepage: text,
  status: text,
  rating: number,
  votes: number,
  commentCount: called('comment_count', number),
  updatedAt: called('updated_at', dateTime),
  language: text,
  availableTranslations: called('available_translations', list(text)),
  genres: list(text),
  airedEpisodes: called('aired_episodes', number),
});
export interface GetpopularshowsResponseDataInner extends RecordOf<typeof getpopularshowsResponseDataInnerFields> {}
export const GetpopularshowsResponseDataInner: RecordType<GetpopularshowsResponseDataInner> = record(
  'GetpopularshowsResponseDataInner',
  getpopularshowsResponseDataInnerFields,
);

const getrecommendedmoviesResponseFields = () => ({
  totalItems: number,
  limit: number,
  page: number,
  totalPages: number,
  data: list(TraktMovie),
});
export interface GetrecommendedmoviesResponse extends RecordOf<typeof getrecommendedmoviesResponseFields> {}
export const GetrecommendedmoviesResponse: RecordType<GetrecommendedmoviesResponse> = record(
  'GetrecommendedmoviesResponse',
  getrecommendedmoviesResponseFields,
);

const getrecommendedshowsResponseFields = () => ({
  totalItems: number,
  limit: number,
  page: number,
  totalPages: number,
  data: list(GetrecommendedshowsResponseDataInner),
});
export interface GetrecommendedshowsResponse extends RecordOf<typeof getrecommendedshowsResponseFields> {}
export const GetrecommendedshowsResponse: RecordType<GetrecommendedshowsResponse> = record(
  'GetrecommendedshowsResponse',
  getrecommendedshowsResponseFields,
);

const getrecommendedshowsResponseDataInnerFields = () => ({
  title: required(text),
  year: required(number),
  ids: withDefault(TraktMediaIds, {}),
  tagline: text,
  overview: text,
  firstAired: called('first_aired', dateTime),
  airs: TraktAirs,
  runtime: number,
  certification: text,
  network: text,
  country: text,
  trailer: text,
  homepage: text,
  status: text,
  rating: number,
  votes: number,
  commentCount: called('comment_count', number),
  updatedAt: called('updated_at', dateTime),
  language: text,
  availableTranslations: called('available_translations', list(text)),
  genres: list(text),
  airedEpisodes: called('aired_episodes', number),
  favoritedBy: called('favorited_by', list(TraktFavoritedBy)),
  recommendedBy: called('recommended_by', list(TraktFavoritedBy)),
});
export interface GetrecommendedshowsResponseDataInner
  extends RecordOf<typeof getrecommendedshowsResponseDataInnerFields> {}
export const GetrecommendedshowsResponseDataInner: RecordType<GetrecommendedshowsResponseDataInner> = record(
  'GetrecommendedshowsResponseDataInner',
  getrecommendedshowsResponseDataInnerFields,
);

const gettrendingmoviesResponseFields = () => ({
  totalItems: number,
  limit: number,
  page: number,
  totalPages: number,
  data: list(GettrendingmoviesResponseDataInner),
});
export interface GettrendingmoviesResponse extends RecordOf<typeof gettrendingmoviesResponseFields> {}
export const GettrendingmoviesResponse: RecordType<GettrendingmoviesResponse> = record(
  'GettrendingmoviesResponse',
  gettrendingmoviesResponseFields,
);

const gettrendingmoviesResponseDataInnerFields = () => ({
  watchers: required(number),
  movie: withDefault(TraktMediaInfo, {}),
  tagline: text,
  overview: text,
  released: date,
  runtime: number,
  country: text,
  trailer: text,
  homepage: text,
  status: text,
  rating: number,
  votes: number,
  commentCount: called('comment_count', number),
  updatedAt: called('updated_at', dateTime),
  language: text,
  availableTranslations: called('available_translations', list(text)),
  genres: list(text),
  certification: text,
});
export interface GettrendingmoviesResponseDataInner extends RecordOf<typeof gettrendingmoviesResponseDataInnerFields> {}
export const GettrendingmoviesResponseDataInner: RecordType<GettrendingmoviesResponseDataInner> = record(
  'GettrendingmoviesResponseDataInner',
  gettrendingmoviesResponseDataInnerFields,
);

const gettrendingshowsResponseFields = () => ({
  totalItems: number,
  limit: number,
  page: number,
  totalPages: number,
  data: list(GettrendingshowsResponseDataInner),
});
export interface GettrendingshowsResponse extends RecordOf<typeof gettrendingshowsResponseFields> {}
export const GettrendingshowsResponse: RecordType<GettrendingshowsResponse> = record(
  'GettrendingshowsResponse',
  gettrendingshowsResponseFields,
);

const gettrendingshowsResponseDataInnerFields = () => ({
  watchers: required(number),
  show_: called('show', withDefault(TraktMediaInfo, {})),
  tagline: text,
  overview: text,
  firstAired: called('first_aired', dateTime),
  airs: TraktAirs,
  runtime: number,
  certification: text,
  network: text,
  country: text,
  trailer: text,
  homepage: text,
  status: text,
  rating: number,
  votes: number,
  commentCount: called('comment_count', number),
  updatedAt: called('updated_at', dateTime),
  language: text,
  availableTranslations: called('available_translations', list(text)),
  genres: list(text),
  airedEpisodes: called('aired_episodes', number),
});
export interface GettrendingshowsResponseDataInner extends RecordOf<typeof gettrendingshowsResponseDataInnerFields> {}
export const GettrendingshowsResponseDataInner: RecordType<GettrendingshowsResponseDataInner> = record(
  'GettrendingshowsResponseDataInner',
  gettrendingshowsResponseDataInnerFields,
);
