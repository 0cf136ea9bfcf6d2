import {
  anyOf,
  bool,
  enumeration,
  list,
  number,
  type RecordOf,
  type RecordType,
  record,
  required,
  text,
  type ValueOf,
} from '../../../records';
import { PageInfo } from './search';
import { JellyseerrUser } from './users';

const jellyseerrMediaInfoFields = () => ({
  id: number,
  tmdbId: number,
  tvdbId: number,
  status: number,
  seasons: list(MediaRequestSeasonsInner),
  requests: list(MediaRequest),
  createdAt: text,
  updatedAt: text,
});
export interface JellyseerrMediaInfo extends RecordOf<typeof jellyseerrMediaInfoFields> {}
export const JellyseerrMediaInfo: RecordType<JellyseerrMediaInfo> = record(
  'JellyseerrMediaInfo',
  jellyseerrMediaInfoFields,
);

const mediaGet200ResponseFields = () => ({
  pageInfo: PageInfo,
  results: list(JellyseerrMediaInfo),
});
export interface MediaGet200Response extends RecordOf<typeof mediaGet200ResponseFields> {}
export const MediaGet200Response: RecordType<MediaGet200Response> = record(
  'MediaGet200Response',
  mediaGet200ResponseFields,
);

const mediaMediaIdStatusPostRequestFields = () => ({
  is4k: bool,
});
export interface MediaMediaIdStatusPostRequest extends RecordOf<typeof mediaMediaIdStatusPostRequestFields> {}
export const MediaMediaIdStatusPostRequest: RecordType<MediaMediaIdStatusPostRequest> = record(
  'MediaMediaIdStatusPostRequest',
  mediaMediaIdStatusPostRequestFields,
);

const mediaMediaIdWatchDataGet200ResponseFields = () => ({
  data: MediaMediaIdWatchDataGet200ResponseData,
  data4k: MediaMediaIdWatchDataGet200ResponseData,
});
export interface MediaMediaIdWatchDataGet200Response
  extends RecordOf<typeof mediaMediaIdWatchDataGet200ResponseFields> {}
export const MediaMediaIdWatchDataGet200Response: RecordType<MediaMediaIdWatchDataGet200Response> = record(
  'MediaMediaIdWatchDataGet200Response',
  mediaMediaIdWatchDataGet200ResponseFields,
);

const mediaMediaIdWatchDataGet200ResponseDataFields = () => ({
  playCount7Days: number,
  playCount30Days: number,
  playCount: number,
  users: list(JellyseerrUser),
});
export interface MediaMediaIdWatchDataGet200ResponseData
  extends RecordOf<typeof mediaMediaIdWatchDataGet200ResponseDataFields> {}
export const MediaMediaIdWatchDataGet200ResponseData: RecordType<MediaMediaIdWatchDataGet200ResponseData> = record(
  'MediaMediaIdWatchDataGet200ResponseData',
  mediaMediaIdWatchDataGet200ResponseDataFields,
);

const mediaRequestFields = () => ({
  id: required(number),
  status: required(number),
  media: JellyseerrMediaInfo,
  createdAt: text,
  updatedAt: text,
  requestedBy: JellyseerrUser,
  seasons: list(MediaRequestSeasonsInner),
  modifiedBy: MediaRequestModifiedBy,
  is4k: bool,
  serverId: number,
  profileId: number,
  rootFolder: text,
});
export interface MediaRequest extends RecordOf<typeof mediaRequestFields> {}
export const MediaRequest: RecordType<MediaRequest> = record('MediaRequest', mediaRequestFields);

const mediaRequestSeasonsInnerFields = () => ({
  createdAt: text,
  id: number,
  updatedAt: text,
  seasonNumber: number,
  status: number,
  status4k: number,
});
export interface MediaRequestSeasonsInner extends RecordOf<typeof mediaRequestSeasonsInnerFields> {}
export const MediaRequestSeasonsInner: RecordType<MediaRequestSeasonsInner> = record(
  'MediaRequestSeasonsInner',
  mediaRequestSeasonsInnerFields,
);

const requestCountGet200ResponseFields = () => ({
  total: number,
  movie: number,
  tv: number,
  pending: number,
  approved: number,
  declined: number,
  processing: number,
  available: number,
});
export interface RequestCountGet200Response extends RecordOf<typeof requestCountGet200ResponseFields> {}
export const RequestCountGet200Response: RecordType<RequestCountGet200Response> = record(
  'RequestCountGet200Response',
  requestCountGet200ResponseFields,
);

const requestPostRequestFields = () => ({
  mediaType: required(RequestPostRequestMediaTypeEnum),
  mediaId: required(number),
  tvdbId: number,
  seasons: list(number),
  is4k: bool,
  serverId: number,
  profileId: number,
  rootFolder: text,
  languageProfileId: number,
  userId: number,
});
export interface RequestPostRequest extends RecordOf<typeof requestPostRequestFields> {}
export const RequestPostRequest: RecordType<RequestPostRequest> = record(
  'RequestPostRequest',
  requestPostRequestFields,
);

const requestRequestIdPutRequestFields = () => ({
  mediaType: required(RequestRequestIdPutRequestMediaTypeEnum),
  seasons: list(number),
  is4k: bool,
  serverId: number,
  profileId: number,
  rootFolder: text,
  languageProfileId: number,
  userId: number,
});
export interface RequestRequestIdPutRequest extends RecordOf<typeof requestRequestIdPutRequestFields> {}
export const RequestRequestIdPutRequest: RecordType<RequestRequestIdPutRequest> = record(
  'RequestRequestIdPutRequest',
  requestRequestIdPutRequestFields,
);

export const MediaRequestModifiedBy = anyOf('MediaRequestModifiedBy', () => ({
  JellyseerrUser,
  text,
}));
export type MediaRequestModifiedBy = ValueOf<typeof MediaRequestModifiedBy>;

export const RequestPostRequestMediaTypeEnum = enumeration('RequestPostRequestMediaTypeEnum', () => ({
  movie: 'movie',
  tv: 'tv',
}));
export type RequestPostRequestMediaTypeEnum = ValueOf<typeof RequestPostRequestMediaTypeEnum>;

export const RequestRequestIdPutRequestMediaTypeEnum = enumeration('RequestRequestIdPutRequestMediaTypeEnum', () => ({
  movie: 'movie',
  tv: 'tv',
}));
export type RequestRequestIdPutRequestMediaTypeEnum = ValueOf<typeof RequestRequestIdPutRequestMediaTypeEnum>;
