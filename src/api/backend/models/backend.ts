import {
  bool,
  enumeration,
  type RecordOf,
  type RecordType,
  record,
  required,
  text,
  type ValueOf,
} from '../../../records';

const apiResponseFields = () => ({
  message: text,
  code: text,
});
export interface ApiResponse extends RecordOf<typeof apiResponseFields> {}
export const ApiResponse: RecordType<ApiResponse> = record('ApiResponse', apiResponseFields);

const getLyricsBySignature200ResponseFields = () => ({
  synced: bool,
  lyrics: text,
});
export interface GetLyricsBySignature200Response extends RecordOf<typeof getLyricsBySignature200ResponseFields> {}
export const GetLyricsBySignature200Response: RecordType<GetLyricsBySignature200Response> = record(
  'GetLyricsBySignature200Response',
  getLyricsBySignature200ResponseFields,
);

const jellyseerrGenerateDeviceLinkPost200ResponseFields = () => ({
  link: text,
});
export interface JellyseerrGenerateDeviceLinkPost200Response
  extends RecordOf<typeof jellyseerrGenerateDeviceLinkPost200ResponseFields> {}
export const JellyseerrGenerateDeviceLinkPost200Response: RecordType<JellyseerrGenerateDeviceLinkPost200Response> =
  record('JellyseerrGenerateDeviceLinkPost200Response', jellyseerrGenerateDeviceLinkPost200ResponseFields);

const newDeviceRequestDtoFields = () => ({
  name: required(text),
  rcuid: required(text),
  os: required(NewDeviceRequestDtoOsEnum),
  deviceId: text,
  firebaseMessagingToken: text,
});
export interface NewDeviceRequestDto extends RecordOf<typeof newDeviceRequestDtoFields> {}
export const NewDeviceRequestDto: RecordType<NewDeviceRequestDto> = record(
  'NewDeviceRequestDto',
  newDeviceRequestDtoFields,
);

export const NewDeviceRequestDtoOsEnum = enumeration('NewDeviceRequestDtoOsEnum', () => ({
  ANDROID: 'ANDROID',
  IOS: 'IOS',
  LINUX: 'LINUX',
  MACOS: 'MACOS',
  WINDOWS: 'WINDOWS',
  IPADOS: 'IPADOS',
}));
export type NewDeviceRequestDtoOsEnum = ValueOf<typeof NewDeviceRequestDtoOsEnum>;
