import { called, int, list, type RecordOf, type RecordType, text } from '../../../records';
import { record } from '../declare';

const itemsFields = () => ({
  movies: called('movies', int),
  episodes: called('episodes', int),
});
export interface Items extends RecordOf<typeof itemsFields> {}
export const Items: RecordType<Items> = record('Items', itemsFields);

const notFoundObjectsFields = () => ({
  movies: called('movies', list(TraktMovie)),
  shows: called('shows', list(TraktShow)),
  episodes: called('episodes', list(TraktEpisode)),
  seasons: called('seasons', list(TraktSeason)),
  people: called('people', list(TraktPerson)),
});
export interface NotFoundObjects extends RecordOf<typeof notFoundObjectsFields> {}
export const NotFoundObjects: RecordType<NotFoundObjects> = record('NotFoundObjects', notFoundObjectsFields);

const traktEpisodeFields = () => ({
  season: called('season', int),
  number: called('number', int),
  title: called('title', text),
  ids: called('ids', TraktEpisodeId),
});
export interface TraktEpisode extends RecordOf<typeof traktEpisodeFields> {}
export const TraktEpisode: RecordType<TraktEpisode> = record('TraktEpisode', traktEpisodeFields);

const traktEpisodeIdFields = () => ({
  trakt: called('trakt', int),
  slug: called('slug', text),
  imdb: called('imdb', text),
  tmdb: called('tmdb', int),
  tvdb: called('tvdb', text),
  tvrage: called('tvrage', text),
});
export interface TraktEpisodeId extends RecordOf<typeof traktEpisodeIdFields> {}
export const TraktEpisodeId: RecordType<TraktEpisodeId> = record('TraktEpisodeId', traktEpisodeIdFields);

const traktMovieFields = () => ({
  title: called('title', text),
  year: called('year', int),
  ids: called('ids', TraktMovieId),
});
export interface TraktMovie extends RecordOf<typeof traktMovieFields> {}
export const TraktMovie: RecordType<TraktMovie> = record('TraktMovie', traktMovieFields);

const traktMovieIdFields = () => ({
  trakt: called('trakt', int),
  slug: called('slug', text),
  imdb: called('imdb', text),
  tmdb: called('tmdb', int),
});
export interface TraktMovieId extends RecordOf<typeof traktMovieIdFields> {}
export const TraktMovieId: RecordType<TraktMovieId> = record('TraktMovieId', traktMovieIdFields);

const traktPersonFields = () => ({
  name: called('name', text),
  ids: called('ids', TraktPersonId),
});
export interface TraktPerson extends RecordOf<typeof traktPersonFields> {}
export const TraktPerson: RecordType<TraktPerson> = record('TraktPerson', traktPersonFields);

const traktPersonIdFields = () => ({
  trakt: called('trakt', int),
  slug: called('slug', text),
  imdb: called('imdb', text),
  tmdb: called('tmdb', int),
  tvrage: called('tvrage', int),
});
export interface TraktPersonId extends RecordOf<typeof traktPersonIdFields> {}
export const TraktPersonId: RecordType<TraktPersonId> = record('TraktPersonId', traktPersonIdFields);

const traktSeasonFields = () => ({
  number: called('number', int),
  ids: called('ids', TraktSeasonId),
});
export interface TraktSeason extends RecordOf<typeof traktSeasonFields> {}
export const TraktSeason: RecordType<TraktSeason> = record('TraktSeason', traktSeasonFields);

const traktSeasonIdFields = () => ({
  trakt: called('trakt', int),
  slug: called('slug', text),
  tmdb: called('tmdb', int),
  tvdb: called('tvdb', int),
  tvrage: called('tvrage', int),
});
export interface TraktSeasonId extends RecordOf<typeof traktSeasonIdFields> {}
export const TraktSeasonId: RecordType<TraktSeasonId> = record('TraktSeasonId', traktSeasonIdFields);

const traktShowFields = () => ({
  title: called('title', text),
  year: called('year', int),
  ids: called('ids', TraktShowId),
});
export interface TraktShow extends RecordOf<typeof traktShowFields> {}
export const TraktShow: RecordType<TraktShow> = record('TraktShow', traktShowFields);

const traktShowIdFields = () => ({
  trakt: called('trakt', int),
  slug: called('slug', text),
  imdb: called('imdb', text),
  tmdb: called('tmdb', int),
  tvdb: called('tvdb', text),
  tvrage: called('tvrage', text),
});
export interface TraktShowId extends RecordOf<typeof traktShowIdFields> {}
export const TraktShowId: RecordType<TraktShowId> = record('TraktShowId', traktShowIdFields);

const traktSyncResponseFields = () => ({
  added: called('added', Items),
  deleted: called('deleted', Items),
  updated: called('updated', Items),
  notFound: called('not_found', NotFoundObjects),
});
export interface TraktSyncResponse extends RecordOf<typeof traktSyncResponseFields> {}
export const TraktSyncResponse: RecordType<TraktSyncResponse> = record('TraktSyncResponse', traktSyncResponseFields);
