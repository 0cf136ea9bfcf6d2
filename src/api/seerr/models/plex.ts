import {
  bool,
  list,
  number,
  type RecordOf,
  type RecordType,
  record,
  required,
  text,
  withDefault,
} from '../../../records';

const plexConnectionFields = () => ({
  protocol: required(text),
  address: required(text),
  port: required(number),
  uri: required(text),
  local: required(bool),
  status: number,
  message: text,
});
export interface PlexConnection extends RecordOf<typeof plexConnectionFields> {}
export const PlexConnection: RecordType<PlexConnection> = record('PlexConnection', plexConnectionFields);

const plexDeviceFields = () => ({
  name: required(text),
  product: required(text),
  productVersion: required(text),
  platform: required(text),
  device: required(text),
  clientIdentifier: required(text),
  createdAt: required(text),
  lastSeenAt: required(text),
  provides: withDefault(list(text), []),
  owned: required(bool),
  connection: withDefault(list(PlexConnection), []),
  platformVersion: text,
  ownerID: text,
  home: bool,
  sourceTitle: text,
  accessToken: text,
  publicAddress: text,
  httpsRequired: bool,
  synced: bool,
  relay: bool,
  dnsRebindingProtection: bool,
  natLoopbackSupported: bool,
  publicAddressMatches: bool,
  presence: bool,
});
export interface PlexDevice extends RecordOf<typeof plexDeviceFields> {}
export const PlexDevice: RecordType<PlexDevice> = record('PlexDevice', plexDeviceFields);

const plexLibraryFields = () => ({
  id: required(text),
  name: required(text),
  enabled: required(bool),
});
export interface PlexLibrary extends RecordOf<typeof plexLibraryFields> {}
export const PlexLibrary: RecordType<PlexLibrary> = record('PlexLibrary', plexLibraryFields);

const plexSettingsFields = () => ({
  name: required(text),
  machineId: required(text),
  ip: required(text),
  port: required(number),
  useSsl: bool,
  libraries: list(PlexLibrary),
  webAppUrl: text,
});
export interface PlexSettings extends RecordOf<typeof plexSettingsFields> {}
export const PlexSettings: RecordType<PlexSettings> = record('PlexSettings', plexSettingsFields);

const settingsPlexSyncGet200ResponseFields = () => ({
  running: bool,
  progress: number,
  total: number,
  currentLibrary: PlexLibrary,
  libraries: list(PlexLibrary),
});
export interface SettingsPlexSyncGet200Response extends RecordOf<typeof settingsPlexSyncGet200ResponseFields> {}
export const SettingsPlexSyncGet200Response: RecordType<SettingsPlexSyncGet200Response> = record(
  'SettingsPlexSyncGet200Response',
  settingsPlexSyncGet200ResponseFields,
);

const settingsPlexUsersGet200ResponseInnerFields = () => ({
  id: text,
  title: text,
  username: text,
  email: text,
  thumb: text,
});
export interface SettingsPlexUsersGet200ResponseInner
  extends RecordOf<typeof settingsPlexUsersGet200ResponseInnerFields> {}
export const SettingsPlexUsersGet200ResponseInner: RecordType<SettingsPlexUsersGet200ResponseInner> = record(
  'SettingsPlexUsersGet200ResponseInner',
  settingsPlexUsersGet200ResponseInnerFields,
);
