import {
  called,
  date,
  dateTime,
  int,
  type RecordOf,
  type RecordType,
  record,
  required,
  text,
  withDefault,
} from '../../../records';
import { TraktMediaIds, TraktMediaInfo } from './trakt';

const calendarMovieItemFields = () => ({
  released: required(date),
  movie: withDefault(TraktMediaInfo, {}),
});
export interface CalendarMovieItem extends RecordOf<typeof calendarMovieItemFields> {}
export const CalendarMovieItem: RecordType<CalendarMovieItem> = record('CalendarMovieItem', calendarMovieItemFields);

const calendarShowItemFields = () => ({
  firstAired: called('first_aired', required(dateTime)),
  episode: withDefault(CalendarShowItemEpisode, {}),
  show_: called('show', withDefault(TraktMediaInfo, {})),
});
export interface CalendarShowItem extends RecordOf<typeof calendarShowItemFields> {}
export const CalendarShowItem: RecordType<CalendarShowItem> = record('CalendarShowItem', calendarShowItemFields);

const calendarShowItemEpisodeFields = () => ({
  season: int,
  number: int,
  title: text,
  ids: TraktMediaIds,
});
export interface CalendarShowItemEpisode extends RecordOf<typeof calendarShowItemEpisodeFields> {}
export const CalendarShowItemEpisode: RecordType<CalendarShowItemEpisode> = record(
  'CalendarShowItemEpisode',
  calendarShowItemEpisodeFields,
);
