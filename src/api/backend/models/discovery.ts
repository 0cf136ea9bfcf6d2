import {
  called,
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
import { filmDetails, TraktAirs, TraktFavoritedBy, TraktMediaIds, TraktMediaInfo, TraktMovie } from './trakt';

/** Which part of a list this is. */
const pageFields = () => ({
  totalItems: number,
  limit: number,
  page: number,
  totalPages: number,
});

/** What Trakt tells of a series besides its name. */
const showDetails = () => ({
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

const getanticipatedmoviesResponseFields = () => ({
  ...pageFields(),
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
  ...filmDetails(),
});
export interface GetanticipatedmoviesResponseDataInner
  extends RecordOf<typeof getanticipatedmoviesResponseDataInnerFields> {}
export const GetanticipatedmoviesResponseDataInner: RecordType<GetanticipatedmoviesResponseDataInner> = record(
  'GetanticipatedmoviesResponseDataInner',
  getanticipatedmoviesResponseDataInnerFields,
);

const getanticipatedshowsResponseFields = () => ({
  ...pageFields(),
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
  ...showDetails(),
});
export interface GetanticipatedshowsResponseDataInner
  extends RecordOf<typeof getanticipatedshowsResponseDataInnerFields> {}
export const GetanticipatedshowsResponseDataInner: RecordType<GetanticipatedshowsResponseDataInner> = record(
  'GetanticipatedshowsResponseDataInner',
  getanticipatedshowsResponseDataInnerFields,
);

const getpopularmoviesResponseFields = () => ({
  ...pageFields(),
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
  ...filmDetails(),
});
export interface GetpopularmoviesResponseDataInner extends RecordOf<typeof getpopularmoviesResponseDataInnerFields> {}
export const GetpopularmoviesResponseDataInner: RecordType<GetpopularmoviesResponseDataInner> = record(
  'GetpopularmoviesResponseDataInner',
  getpopularmoviesResponseDataInnerFields,
);

const getpopularshowsResponseFields = () => ({
  ...pageFields(),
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
  ...showDetails(),
});
export interface GetpopularshowsResponseDataInner extends RecordOf<typeof getpopularshowsResponseDataInnerFields> {}
export const GetpopularshowsResponseDataInner: RecordType<GetpopularshowsResponseDataInner> = record(
  'GetpopularshowsResponseDataInner',
  getpopularshowsResponseDataInnerFields,
);

const getrecommendedmoviesResponseFields = () => ({
  ...pageFields(),
  data: list(TraktMovie),
});
export interface GetrecommendedmoviesResponse extends RecordOf<typeof getrecommendedmoviesResponseFields> {}
export const GetrecommendedmoviesResponse: RecordType<GetrecommendedmoviesResponse> = record(
  'GetrecommendedmoviesResponse',
  getrecommendedmoviesResponseFields,
);

const getrecommendedshowsResponseFields = () => ({
  ...pageFields(),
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
  ...showDetails(),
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
  ...pageFields(),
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
  ...filmDetails(),
});
export interface GettrendingmoviesResponseDataInner extends RecordOf<typeof gettrendingmoviesResponseDataInnerFields> {}
export const GettrendingmoviesResponseDataInner: RecordType<GettrendingmoviesResponseDataInner> = record(
  'GettrendingmoviesResponseDataInner',
  gettrendingmoviesResponseDataInnerFields,
);

const gettrendingshowsResponseFields = () => ({
  ...pageFields(),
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
  ...showDetails(),
});
export interface GettrendingshowsResponseDataInner extends RecordOf<typeof gettrendingshowsResponseDataInnerFields> {}
export const GettrendingshowsResponseDataInner: RecordType<GettrendingshowsResponseDataInner> = record(
  'GettrendingshowsResponseDataInner',
  gettrendingshowsResponseDataInnerFields,
);
