import {
  bool,
  called,
  date,
  dateTime,
  enumeration,
  list,
  number,
  type RecordOf,
  type RecordType,
  record,
  required,
  text,
  type ValueOf,
  withDefault,
} from '../../../records';

const traktAirsFields = () => ({
  day: TraktAirsDayEnum,
  time: text,
  timezone: text,
});
export interface TraktAirs extends RecordOf<typeof traktAirsFields> {}
export const TraktAirs: RecordType<TraktAirs> = record('TraktAirs', traktAirsFields);

const traktDeviceCodeResponseFields = () => ({
  deviceCode: called('device_code', text),
  userCode: called('user_code', text),
  verificationUrl: called('verification_url', text),
  expiresIn: called('expires_in', number),
  interval: number,
});
export interface TraktDeviceCodeResponse extends RecordOf<typeof traktDeviceCodeResponseFields> {}
export const TraktDeviceCodeResponse: RecordType<TraktDeviceCodeResponse> = record(
  'TraktDeviceCodeResponse',
  traktDeviceCodeResponseFields,
);

const traktFavoritedByFields = () => ({
  user: TraktUser,
  notes: text,
});
export interface TraktFavoritedBy extends RecordOf<typeof traktFavoritedByFields> {}
export const TraktFavoritedBy: RecordType<TraktFavoritedBy> = record('TraktFavoritedBy', traktFavoritedByFields);

const traktMediaIdsFields = () => ({
  trakt: number,
  slug: text,
  imdb: text,
  tmdb: number,
});
export interface TraktMediaIds extends RecordOf<typeof traktMediaIdsFields> {}
export const TraktMediaIds: RecordType<TraktMediaIds> = record('TraktMediaIds', traktMediaIdsFields);

const traktMediaInfoFields = () => ({
  title: text,
  year: number,
  ids: TraktMediaIds,
});
export interface TraktMediaInfo extends RecordOf<typeof traktMediaInfoFields> {}
export const TraktMediaInfo: RecordType<TraktMediaInfo> = record('TraktMediaInfo', traktMediaInfoFields);

/** What Trakt tells of a film besides its name. */
export const filmDetails = () => ({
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

const traktMovieFields = () => ({
  title: text,
  year: number,
  ids: TraktMediaIds,
  ...filmDetails(),
  favoritedBy: called('favorited_by', list(TraktFavoritedBy)),
  recommendedBy: called('recommended_by', list(TraktFavoritedBy)),
});
export interface TraktMovie extends RecordOf<typeof traktMovieFields> {}
export const TraktMovie: RecordType<TraktMovie> = record('TraktMovie', traktMovieFields);

const traktTrendingMovieFields = () => ({
  title: required(text),
  year: required(number),
  ids: withDefault(TraktMediaIds, {}),
  favoritedBy: called('favorited_by', list(TraktFavoritedBy)),
});
export interface TraktTrendingMovie extends RecordOf<typeof traktTrendingMovieFields> {}
export const TraktTrendingMovie: RecordType<TraktTrendingMovie> = record(
  'TraktTrendingMovie',
  traktTrendingMovieFields,
);

const traktUserFields = () => ({
  username: text,
  private: bool,
  name: text,
  vip: bool,
  vipEp: called('vip_ep', bool),
  ids: TraktUserIds,
});
export interface TraktUser extends RecordOf<typeof traktUserFields> {}
export const TraktUser: RecordType<TraktUser> = record('TraktUser', traktUserFields);

const traktUserIdsFields = () => ({
  slug: text,
});
export interface TraktUserIds extends RecordOf<typeof traktUserIdsFields> {}
export const TraktUserIds: RecordType<TraktUserIds> = record('TraktUserIds', traktUserIdsFields);

export const TraktAirsDayEnum = enumeration('TraktAirsDayEnum', () => ({
  monday: 'Monday',
  tuesday: 'Tuesday',
  wednesday: 'Wednesday',
  thursday: 'Thursday',
  friday: 'Friday',
  saturday: 'Saturday',
  sunday: 'Sunday',
}));
export type TraktAirsDayEnum = ValueOf<typeof TraktAirsDayEnum>;
