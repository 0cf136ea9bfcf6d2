import { bool, called, list, number, type RecordOf, type RecordType, text, type ValueOf } from '../../../records';
import { enumeration, record } from '../declare';

const configurationPageInfoFields = () => ({
  name: text,
  enableInMainMenu: bool,
  menuSection: text,
  menuIcon: text,
  displayName: text,
  pluginId: text,
});
export interface ConfigurationPageInfo extends RecordOf<typeof configurationPageInfoFields> {}
export const ConfigurationPageInfo: RecordType<ConfigurationPageInfo> = record(
  'ConfigurationPageInfo',
  configurationPageInfoFields,
);

const getManifest200ResponseFields = () => ({
  version: text,
  widthResolutions: list(number),
});
export interface GetManifest200Response extends RecordOf<typeof getManifest200ResponseFields> {}
export const GetManifest200Response: RecordType<GetManifest200Response> = record(
  'GetManifest200Response',
  getManifest200ResponseFields,
);

const iPluginFields = () => ({
  name: text,
  description: text,
  id: text,
  version: text,
  assemblyFilePath: text,
  canUninstall: bool,
  dataFolderPath: text,
});
export interface IPlugin extends RecordOf<typeof iPluginFields> {}
export const IPlugin: RecordType<IPlugin> = record('IPlugin', iPluginFields);

const installationInfoFields = () => ({
  guid: text,
  name: text,
  version: text,
  changelog: text,
  sourceUrl: text,
  checksum: text,
  packageInfo: PackageInfo,
});
export interface InstallationInfo extends RecordOf<typeof installationInfoFields> {}
export const InstallationInfo: RecordType<InstallationInfo> = record('InstallationInfo', installationInfoFields);

const packageInfoFields = () => ({
  name: called('name', text),
  description: called('description', text),
  overview: called('overview', text),
  owner: called('owner', text),
  category: called('category', text),
  guid: called('guid', text),
  versions: called('versions', list(VersionInfo)),
  imageUrl: called('imageUrl', text),
});
export interface PackageInfo extends RecordOf<typeof packageInfoFields> {}
export const PackageInfo: RecordType<PackageInfo> = record('PackageInfo', packageInfoFields);

const pluginInfoFields = () => ({
  name: text,
  version: text,
  configurationFileName: text,
  description: text,
  id: text,
  canUninstall: bool,
  hasImage: bool,
  status: PluginStatus,
});
export interface PluginInfo extends RecordOf<typeof pluginInfoFields> {}
export const PluginInfo: RecordType<PluginInfo> = record('PluginInfo', pluginInfoFields);

const repositoryInfoFields = () => ({
  name: text,
  url: text,
  enabled: bool,
});
export interface RepositoryInfo extends RecordOf<typeof repositoryInfoFields> {}
export const RepositoryInfo: RecordType<RepositoryInfo> = record('RepositoryInfo', repositoryInfoFields);

const versionInfoFields = () => ({
  version: called('version', text),
  versionNumber: text,
  changelog: called('changelog', text),
  targetAbi: called('targetAbi', text),
  sourceUrl: called('sourceUrl', text),
  checksum: called('checksum', text),
  timestamp: called('timestamp', text),
  repositoryName: called('repositoryName', text),
  repositoryUrl: called('repositoryUrl', text),
});
export interface VersionInfo extends RecordOf<typeof versionInfoFields> {}
export const VersionInfo: RecordType<VersionInfo> = record('VersionInfo', versionInfoFields);

export const PluginStatus = enumeration('PluginStatus', () => ({
  active: 'Active',
  restart: 'Restart',
  deleted: 'Deleted',
  superceded: 'Superceded',
  malfunctioned: 'Malfunctioned',
  notSupported: 'NotSupported',
  disabled: 'Disabled',
}));
export type PluginStatus = ValueOf<typeof PluginStatus>;
