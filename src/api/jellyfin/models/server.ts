import {
  bool,
  called,
  dateTime,
  int,
  list,
  number,
  type RecordOf,
  type RecordType,
  required,
  text,
  type ValueOf,
  withDefault,
} from '../../../records';
import { enumeration, record } from '../declare';
import { MetadataOptions } from './metadata';
import { InstallationInfo, RepositoryInfo } from './plugins';
import { HardwareAccelerationType } from './shared';

const activityLogEntryFields = () => ({
  id: int,
  name: text,
  overview: text,
  shortOverview: text,
  type: text,
  itemId: text,
  date: dateTime,
  userId: text,
  userPrimaryImageTag: text,
  severity: LogLevel,
});
export interface ActivityLogEntry extends RecordOf<typeof activityLogEntryFields> {}
export const ActivityLogEntry: RecordType<ActivityLogEntry> = record('ActivityLogEntry', activityLogEntryFields);

const activityLogEntryQueryResultFields = () => ({
  items: list(ActivityLogEntry),
  totalRecordCount: int,
  startIndex: int,
});
export interface ActivityLogEntryQueryResult extends RecordOf<typeof activityLogEntryQueryResultFields> {}
export const ActivityLogEntryQueryResult: RecordType<ActivityLogEntryQueryResult> = record(
  'ActivityLogEntryQueryResult',
  activityLogEntryQueryResultFields,
);

const brandingOptionsFields = () => ({
  loginDisclaimer: text,
  customCss: text,
  splashscreenEnabled: bool,
});
export interface BrandingOptions extends RecordOf<typeof brandingOptionsFields> {}
export const BrandingOptions: RecordType<BrandingOptions> = record('BrandingOptions', brandingOptionsFields);

const castReceiverApplicationFields = () => ({
  id: text,
  name: text,
});
export interface CastReceiverApplication extends RecordOf<typeof castReceiverApplicationFields> {}
export const CastReceiverApplication: RecordType<CastReceiverApplication> = record(
  'CastReceiverApplication',
  castReceiverApplicationFields,
);

const clientLogDocumentResponseDtoFields = () => ({
  fileName: text,
});
export interface ClientLogDocumentResponseDto extends RecordOf<typeof clientLogDocumentResponseDtoFields> {}
export const ClientLogDocumentResponseDto: RecordType<ClientLogDocumentResponseDto> = record(
  'ClientLogDocumentResponseDto',
  clientLogDocumentResponseDtoFields,
);

const convertOptionsFields = () => ({
  forceConvert: bool,
});
export interface ConvertOptions extends RecordOf<typeof convertOptionsFields> {}
export const ConvertOptions: RecordType<ConvertOptions> = record('ConvertOptions', convertOptionsFields);

const defaultDirectoryBrowserInfoDtoFields = () => ({
  path: text,
});
export interface DefaultDirectoryBrowserInfoDto extends RecordOf<typeof defaultDirectoryBrowserInfoDtoFields> {}
export const DefaultDirectoryBrowserInfoDto: RecordType<DefaultDirectoryBrowserInfoDto> = record(
  'DefaultDirectoryBrowserInfoDto',
  defaultDirectoryBrowserInfoDtoFields,
);

const encodingOptionsFields = () => ({
  encodingThreadCount: int,
  transcodingTempPath: text,
  fallbackFontPath: text,
  enableFallbackFont: bool,
  enableAudioVbr: bool,
  downMixAudioBoost: number,
  downMixStereoAlgorithm: DownMixStereoAlgorithms,
  maxMuxingQueueSize: int,
  enableThrottling: bool,
  throttleDelaySeconds: int,
  enableSegmentDeletion: bool,
  segmentKeepSeconds: int,
  hardwareAccelerationType: HardwareAccelerationType,
  encoderAppPath: text,
  encoderAppPathDisplay: text,
  vaapiDevice: text,
  qsvDevice: text,
  enableTonemapping: bool,
  enableVppTonemapping: bool,
  enableVideoToolboxTonemapping: bool,
  tonemappingAlgorithm: TonemappingAlgorithm,
  tonemappingMode: TonemappingMode,
  tonemappingRange: TonemappingRange,
  tonemappingDesat: number,
  tonemappingPeak: number,
  tonemappingParam: number,
  vppTonemappingBrightness: number,
  vppTonemappingContrast: number,
  h264Crf: int,
  h265Crf: int,
  encoderPreset: EncoderPreset,
  deinterlaceDoubleRate: bool,
  deinterlaceMethod: DeinterlaceMethod,
  enableDecodingColorDepth10Hevc: bool,
  enableDecodingColorDepth10Vp9: bool,
  enableDecodingColorDepth10HevcRext: bool,
  enableDecodingColorDepth12HevcRext: bool,
  enableEnhancedNvdecDecoder: bool,
  preferSystemNativeHwDecoder: bool,
  enableIntelLowPowerH264HwEncoder: bool,
  enableIntelLowPowerHevcHwEncoder: bool,
  enableHardwareEncoding: bool,
  allowHevcEncoding: bool,
  allowAv1Encoding: bool,
  enableSubtitleExtraction: bool,
  hardwareDecodingCodecs: list(text),
  allowOnDemandMetadataBasedKeyframeExtractionForExtensions: list(text),
});
export interface EncodingOptions extends RecordOf<typeof encodingOptionsFields> {}
export const EncodingOptions: RecordType<EncodingOptions> = record('EncodingOptions', encodingOptionsFields);

const endPointInfoFields = () => ({
  isLocal: bool,
  isInNetwork: bool,
});
export interface EndPointInfo extends RecordOf<typeof endPointInfoFields> {}
export const EndPointInfo: RecordType<EndPointInfo> = record('EndPointInfo', endPointInfoFields);

const fileSystemEntryInfoFields = () => ({
  name: text,
  path: text,
  type: FileSystemEntryType,
});
export interface FileSystemEntryInfo extends RecordOf<typeof fileSystemEntryInfoFields> {}
export const FileSystemEntryInfo: RecordType<FileSystemEntryInfo> = record(
  'FileSystemEntryInfo',
  fileSystemEntryInfoFields,
);

const fontFileFields = () => ({
  name: text,
  size: int,
  dateCreated: dateTime,
  dateModified: dateTime,
});
export interface FontFile extends RecordOf<typeof fontFileFields> {}
export const FontFile: RecordType<FontFile> = record('FontFile', fontFileFields);

const localizationOptionFields = () => ({
  name: text,
  value: text,
});
export interface LocalizationOption extends RecordOf<typeof localizationOptionFields> {}
export const LocalizationOption: RecordType<LocalizationOption> = record(
  'LocalizationOption',
  localizationOptionFields,
);

const logFileFields = () => ({
  dateCreated: dateTime,
  dateModified: dateTime,
  size: int,
  name: text,
});
export interface LogFile extends RecordOf<typeof logFileFields> {}
export const LogFile: RecordType<LogFile> = record('LogFile', logFileFields);

const nameIdPairFields = () => ({
  name: text,
  id: text,
});
export interface NameIdPair extends RecordOf<typeof nameIdPairFields> {}
export const NameIdPair: RecordType<NameIdPair> = record('NameIdPair', nameIdPairFields);

const nameValuePairFields = () => ({
  name: text,
  value: text,
});
export interface NameValuePair extends RecordOf<typeof nameValuePairFields> {}
export const NameValuePair: RecordType<NameValuePair> = record('NameValuePair', nameValuePairFields);

const networkConfigurationFields = () => ({
  baseUrl: text,
  enableHttps: bool,
  requireHttps: bool,
  certificatePath: text,
  certificatePassword: text,
  internalHttpPort: int,
  internalHttpsPort: int,
  publicHttpPort: int,
  publicHttpsPort: int,
  autoDiscovery: bool,
  enableUPnP: bool,
  enableIPv4: bool,
  enableIPv6: bool,
  enableRemoteAccess: bool,
  localNetworkSubnets: list(text),
  localNetworkAddresses: list(text),
  knownProxies: list(text),
  ignoreVirtualInterfaces: bool,
  virtualInterfaceNames: list(text),
  enablePublishedServerUriByRequest: bool,
  publishedServerUriBySubnet: list(text),
  remoteIPFilter: list(text),
  isRemoteIPFilterBlacklist: bool,
});
export interface NetworkConfiguration extends RecordOf<typeof networkConfigurationFields> {}
export const NetworkConfiguration: RecordType<NetworkConfiguration> = record(
  'NetworkConfiguration',
  networkConfigurationFields,
);

const pathSubstitutionFields = () => ({
  from: text,
  to: text,
});
export interface PathSubstitution extends RecordOf<typeof pathSubstitutionFields> {}
export const PathSubstitution: RecordType<PathSubstitution> = record('PathSubstitution', pathSubstitutionFields);

const problemDetailsFields = () => ({
  type: called('type', text),
  title: called('title', text),
  status: called('status', int),
  detail: called('detail', text),
  instance: called('instance', text),
});
export interface ProblemDetails extends RecordOf<typeof problemDetailsFields> {}
export const ProblemDetails: RecordType<ProblemDetails> = record('ProblemDetails', problemDetailsFields);

const publicSystemInfoFields = () => ({
  localAddress: text,
  serverName: text,
  version: text,
  productName: text,
  operatingSystem: text,
  id: text,
  startupWizardCompleted: bool,
});
export interface PublicSystemInfo extends RecordOf<typeof publicSystemInfoFields> {}
export const PublicSystemInfo: RecordType<PublicSystemInfo> = record('PublicSystemInfo', publicSystemInfoFields);

const serverConfigurationFields = () => ({
  logFileRetentionDays: int,
  isStartupWizardCompleted: bool,
  cachePath: text,
  previousVersion: text,
  previousVersionStr: text,
  enableMetrics: bool,
  enableNormalizedItemByNameIds: bool,
  isPortAuthorized: bool,
  quickConnectAvailable: bool,
  enableCaseSensitiveItemIds: bool,
  disableLiveTvChannelUserDataName: bool,
  metadataPath: text,
  preferredMetadataLanguage: text,
  metadataCountryCode: text,
  sortReplaceCharacters: list(text),
  sortRemoveCharacters: list(text),
  sortRemoveWords: list(text),
  minResumePct: int,
  maxResumePct: int,
  minResumeDurationSeconds: int,
  minAudiobookResume: int,
  maxAudiobookResume: int,
  inactiveSessionThreshold: int,
  libraryMonitorDelay: int,
  libraryUpdateDuration: int,
  imageSavingConvention: ImageSavingConvention,
  metadataOptions: list(MetadataOptions),
  skipDeserializationForBasicTypes: bool,
  serverName: text,
  uICulture: text,
  saveMetadataHidden: bool,
  contentTypes: list(NameValuePair),
  remoteClientBitrateLimit: int,
  enableFolderView: bool,
  enableGroupingIntoCollections: bool,
  displaySpecialsWithinSeasons: bool,
  codecsUsed: list(text),
  pluginRepositories: list(RepositoryInfo),
  enableExternalContentInSuggestions: bool,
  imageExtractionTimeoutMs: int,
  pathSubstitutions: list(PathSubstitution),
  enableSlowResponseWarning: bool,
  slowResponseThresholdMs: int,
  corsHosts: list(text),
  activityLogRetentionDays: int,
  libraryScanFanoutConcurrency: int,
  libraryMetadataRefreshConcurrency: int,
  removeOldPlugins: bool,
  allowClientLogUpload: bool,
  dummyChapterDuration: int,
  chapterImageResolution: ImageResolution,
  parallelImageEncodingLimit: int,
  castReceiverApplications: list(CastReceiverApplication),
  trickplayOptions: TrickplayOptions,
});
export interface ServerConfiguration extends RecordOf<typeof serverConfigurationFields> {}
export const ServerConfiguration: RecordType<ServerConfiguration> = record(
  'ServerConfiguration',
  serverConfigurationFields,
);

const serverDiscoveryInfoFields = () => ({
  address: text,
  id: text,
  name: text,
  endpointAddress: text,
});
export interface ServerDiscoveryInfo extends RecordOf<typeof serverDiscoveryInfoFields> {}
export const ServerDiscoveryInfo: RecordType<ServerDiscoveryInfo> = record(
  'ServerDiscoveryInfo',
  serverDiscoveryInfoFields,
);

const startupConfigurationDtoFields = () => ({
  uICulture: text,
  metadataCountryCode: text,
  preferredMetadataLanguage: text,
});
export interface StartupConfigurationDto extends RecordOf<typeof startupConfigurationDtoFields> {}
export const StartupConfigurationDto: RecordType<StartupConfigurationDto> = record(
  'StartupConfigurationDto',
  startupConfigurationDtoFields,
);

const startupRemoteAccessDtoFields = () => ({
  enableRemoteAccess: required(bool),
  enableAutomaticPortMapping: required(bool),
});
export interface StartupRemoteAccessDto extends RecordOf<typeof startupRemoteAccessDtoFields> {}
export const StartupRemoteAccessDto: RecordType<StartupRemoteAccessDto> = record(
  'StartupRemoteAccessDto',
  startupRemoteAccessDtoFields,
);

const startupUserDtoFields = () => ({
  name: text,
  password: text,
});
export interface StartupUserDto extends RecordOf<typeof startupUserDtoFields> {}
export const StartupUserDto: RecordType<StartupUserDto> = record('StartupUserDto', startupUserDtoFields);

const systemInfoFields = () => ({
  localAddress: text,
  serverName: text,
  version: text,
  productName: text,
  operatingSystem: text,
  id: text,
  startupWizardCompleted: bool,
  operatingSystemDisplayName: text,
  packageName: text,
  hasPendingRestart: bool,
  isShuttingDown: bool,
  supportsLibraryMonitor: bool,
  webSocketPortNumber: int,
  completedInstallations: list(InstallationInfo),
  canSelfRestart: withDefault(bool, true),
  canLaunchWebBrowser: withDefault(bool, false),
  programDataPath: text,
  webPath: text,
  itemsByNamePath: text,
  cachePath: text,
  logPath: text,
  internalMetadataPath: text,
  transcodingTempPath: text,
  castReceiverApplications: list(CastReceiverApplication),
  hasUpdateAvailable: withDefault(bool, false),
  encoderLocation: withDefault(text, 'System'),
  systemArchitecture: withDefault(text, 'X64'),
});
export interface SystemInfo extends RecordOf<typeof systemInfoFields> {}
export const SystemInfo: RecordType<SystemInfo> = record('SystemInfo', systemInfoFields);

const trickplayOptionsFields = () => ({
  enableHwAcceleration: bool,
  enableHwEncoding: bool,
  enableKeyFrameOnlyExtraction: bool,
  scanBehavior: TrickplayScanBehavior,
  processPriority: ProcessPriorityClass,
  interval: int,
  widthResolutions: list(int),
  tileWidth: int,
  tileHeight: int,
  qscale: int,
  jpegQuality: int,
  processThreads: int,
});
export interface TrickplayOptions extends RecordOf<typeof trickplayOptionsFields> {}
export const TrickplayOptions: RecordType<TrickplayOptions> = record('TrickplayOptions', trickplayOptionsFields);

const utcTimeResponseFields = () => ({
  requestReceptionTime: dateTime,
  responseTransmissionTime: dateTime,
});
export interface UtcTimeResponse extends RecordOf<typeof utcTimeResponseFields> {}
export const UtcTimeResponse: RecordType<UtcTimeResponse> = record('UtcTimeResponse', utcTimeResponseFields);

const validatePathDtoFields = () => ({
  validateWritable: bool,
  path: text,
  isFile: bool,
});
export interface ValidatePathDto extends RecordOf<typeof validatePathDtoFields> {}
export const ValidatePathDto: RecordType<ValidatePathDto> = record('ValidatePathDto', validatePathDtoFields);

const wakeOnLanInfoFields = () => ({
  macAddress: text,
  port: int,
});
export interface WakeOnLanInfo extends RecordOf<typeof wakeOnLanInfoFields> {}
export const WakeOnLanInfo: RecordType<WakeOnLanInfo> = record('WakeOnLanInfo', wakeOnLanInfoFields);

export const DeinterlaceMethod = enumeration('DeinterlaceMethod', () => ({
  yadif: 'yadif',
  bwdif: 'bwdif',
}));
export type DeinterlaceMethod = ValueOf<typeof DeinterlaceMethod>;

export const DownMixStereoAlgorithms = enumeration('DownMixStereoAlgorithms', () => ({
  none: 'None',
  dave750: 'Dave750',
  nightmodeDialogue: 'NightmodeDialogue',
  rfc7845: 'Rfc7845',
  ac4: 'Ac4',
}));
export type DownMixStereoAlgorithms = ValueOf<typeof DownMixStereoAlgorithms>;

export const EncoderPreset = enumeration('EncoderPreset', () => ({
  auto: 'auto',
  placebo: 'placebo',
  veryslow: 'veryslow',
  slower: 'slower',
  slow: 'slow',
  medium: 'medium',
  fast: 'fast',
  faster: 'faster',
  veryfast: 'veryfast',
  superfast: 'superfast',
  ultrafast: 'ultrafast',
}));
export type EncoderPreset = ValueOf<typeof EncoderPreset>;

export const FileSystemEntryType = enumeration('FileSystemEntryType', () => ({
  file: 'File',
  directory: 'Directory',
  networkComputer: 'NetworkComputer',
  networkShare: 'NetworkShare',
}));
export type FileSystemEntryType = ValueOf<typeof FileSystemEntryType>;

export const ImageResolution = enumeration('ImageResolution', () => ({
  matchSource: 'MatchSource',
  p144: 'P144',
  p240: 'P240',
  p360: 'P360',
  p480: 'P480',
  p720: 'P720',
  p1080: 'P1080',
  p1440: 'P1440',
  p2160: 'P2160',
}));
export type ImageResolution = ValueOf<typeof ImageResolution>;

export const ImageSavingConvention = enumeration('ImageSavingConvention', () => ({
  legacy: 'Legacy',
  compatible: 'Compatible',
}));
export type ImageSavingConvention = ValueOf<typeof ImageSavingConvention>;

export const LogLevel = enumeration('LogLevel', () => ({
  trace: 'Trace',
  debug: 'Debug',
  information: 'Information',
  warning: 'Warning',
  error: 'Error',
  critical: 'Critical',
  none: 'None',
}));
export type LogLevel = ValueOf<typeof LogLevel>;

export const ProcessPriorityClass = enumeration('ProcessPriorityClass', () => ({
  normal: 'Normal',
  idle: 'Idle',
  high: 'High',
  realTime: 'RealTime',
  belowNormal: 'BelowNormal',
  aboveNormal: 'AboveNormal',
}));
export type ProcessPriorityClass = ValueOf<typeof ProcessPriorityClass>;

export const TonemappingAlgorithm = enumeration('TonemappingAlgorithm', () => ({
  none: 'none',
  clip: 'clip',
  linear: 'linear',
  gamma: 'gamma',
  reinhard: 'reinhard',
  hable: 'hable',
  mobius: 'mobius',
  bt2390: 'bt2390',
}));
export type TonemappingAlgorithm = ValueOf<typeof TonemappingAlgorithm>;

export const TonemappingMode = enumeration('TonemappingMode', () => ({
  auto: 'auto',
  max: 'max',
  rgb: 'rgb',
  lum: 'lum',
  itp: 'itp',
}));
export type TonemappingMode = ValueOf<typeof TonemappingMode>;

export const TonemappingRange = enumeration('TonemappingRange', () => ({
  auto: 'auto',
  tv: 'tv',
  pc: 'pc',
}));
export type TonemappingRange = ValueOf<typeof TonemappingRange>;

export const TrickplayScanBehavior = enumeration('TrickplayScanBehavior', () => ({
  blocking: 'Blocking',
  nonBlocking: 'NonBlocking',
}));
export type TrickplayScanBehavior = ValueOf<typeof TrickplayScanBehavior>;
