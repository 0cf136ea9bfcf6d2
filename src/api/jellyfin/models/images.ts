import { int, list, number, type RecordOf, type RecordType, text, type ValueOf } from '../../../records';
import { enumeration, record } from '../declare';
import { ImageType } from './shared';

const configImageTypesFields = () => ({
  backdropSizes: list(text),
  baseUrl: text,
  logoSizes: list(text),
  posterSizes: list(text),
  profileSizes: list(text),
  secureBaseUrl: text,
  stillSizes: list(text),
});
export interface ConfigImageTypes extends RecordOf<typeof configImageTypesFields> {}
export const ConfigImageTypes: RecordType<ConfigImageTypes> = record('ConfigImageTypes', configImageTypesFields);

const imageInfoFields = () => ({
  imageType: ImageType,
  imageIndex: int,
  imageTag: text,
  path: text,
  blurHash: text,
  height: int,
  width: int,
  size: int,
});
export interface ImageInfo extends RecordOf<typeof imageInfoFields> {}
export const ImageInfo: RecordType<ImageInfo> = record('ImageInfo', imageInfoFields);

const imageOptionFields = () => ({
  type: ImageType,
  limit: int,
  minWidth: int,
});
export interface ImageOption extends RecordOf<typeof imageOptionFields> {}
export const ImageOption: RecordType<ImageOption> = record('ImageOption', imageOptionFields);

const imageProviderInfoFields = () => ({
  name: text,
  supportedImages: list(ImageType),
});
export interface ImageProviderInfo extends RecordOf<typeof imageProviderInfoFields> {}
export const ImageProviderInfo: RecordType<ImageProviderInfo> = record('ImageProviderInfo', imageProviderInfoFields);

const remoteImageInfoFields = () => ({
  providerName: text,
  url: text,
  thumbnailUrl: text,
  height: int,
  width: int,
  communityRating: number,
  voteCount: int,
  language: text,
  type: ImageType,
  ratingType: RatingType,
});
export interface RemoteImageInfo extends RecordOf<typeof remoteImageInfoFields> {}
export const RemoteImageInfo: RecordType<RemoteImageInfo> = record('RemoteImageInfo', remoteImageInfoFields);

const remoteImageResultFields = () => ({
  images: list(RemoteImageInfo),
  totalRecordCount: int,
  providers: list(text),
});
export interface RemoteImageResult extends RecordOf<typeof remoteImageResultFields> {}
export const RemoteImageResult: RecordType<RemoteImageResult> = record('RemoteImageResult', remoteImageResultFields);

export const RatingType = enumeration('RatingType', () => ({
  score: 'Score',
  likes: 'Likes',
}));
export type RatingType = ValueOf<typeof RatingType>;
