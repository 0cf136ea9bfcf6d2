import { bool, dateTime, int, list, number, type RecordOf, type RecordType, text } from '../../../records';
import { record } from '../declare';
import { BaseItemKind, MediaType } from './shared';

const searchHintFields = () => ({
  itemId: text,
  id: text,
  name: text,
  matchedTerm: text,
  indexNumber: int,
  productionYear: int,
  parentIndexNumber: int,
  primaryImageTag: text,
  thumbImageTag: text,
  thumbImageItemId: text,
  backdropImageTag: text,
  backdropImageItemId: text,
  type: BaseItemKind,
  isFolder: bool,
  runTimeTicks: int,
  mediaType: MediaType,
  startDate: dateTime,
  endDate: dateTime,
  series: text,
  status: text,
  album: text,
  albumId: text,
  albumArtist: text,
  artists: list(text),
  songCount: int,
  episodeCount: int,
  channelId: text,
  channelName: text,
  primaryImageAspectRatio: number,
});
export interface SearchHint extends RecordOf<typeof searchHintFields> {}
export const SearchHint: RecordType<SearchHint> = record('SearchHint', searchHintFields);

const searchHintResultFields = () => ({
  searchHints: list(SearchHint),
  totalRecordCount: int,
});
export interface SearchHintResult extends RecordOf<typeof searchHintResultFields> {}
export const SearchHintResult: RecordType<SearchHintResult> = record('SearchHintResult', searchHintResultFields);
