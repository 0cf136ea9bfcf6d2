/** What a device can play, as it tells the server. Lists of names are texts with commas between. */
export interface DeviceProfile {
  MaxStreamingBitrate?: number | null;
  MusicStreamingTranscodingBitrate?: number | null;
  DirectPlayProfiles?: DirectPlayProfile[];
  TranscodingProfiles?: TranscodingProfile[];
  ContainerProfiles?: ContainerProfile[];
  CodecProfiles?: CodecProfile[];
  SubtitleProfiles?: SubtitleProfile[];
}

type Names = string | null;

export interface DirectPlayProfile {
  Type: 'Video' | 'Audio' | 'Photo';
  Container?: Names;
  VideoCodec?: Names;
  AudioCodec?: Names;
}

export interface TranscodingProfile {
  Type: 'Video' | 'Audio' | 'Photo';
  Container: string;
  VideoCodec?: Names;
  AudioCodec?: Names;
  Protocol?: 'http' | 'hls';
  Context?: 'Streaming' | 'Static';
  MaxAudioChannels?: string | null;
}

interface ContainerProfile {
  Type: 'Video' | 'Audio' | 'Photo';
  Container?: Names;
  Conditions?: ProfileCondition[];
}

interface CodecProfile {
  Type: 'Video' | 'VideoAudio' | 'Audio';
  Codec?: Names;
  Container?: Names;
  Conditions?: ProfileCondition[];
  /** The profile counts only for files that meet these. */
  ApplyConditions?: ProfileCondition[];
}

export interface ProfileCondition {
  Condition: 'Equals' | 'NotEquals' | 'LessThanEqual' | 'GreaterThanEqual' | 'EqualsAny';
  Property: string;
  Value?: string | null;
  /** Also a file whose value isn't known fails it. */
  IsRequired?: boolean;
}

export interface SubtitleProfile {
  Format?: string | null;
  Method: 'Encode' | 'Embed' | 'External' | 'Hls' | 'Drop';
}

/** No list means that any name will do. */
export function hasName(names: Names | undefined, name: string | undefined): boolean {
  return !names || (name !== undefined && names.toLowerCase().split(',').includes(name.toLowerCase()));
}
