import {
  ContainerProfile,
  DeviceProfile,
  DirectPlayProfile,
  SubtitleProfile,
  TranscodingProfile,
} from '../../api/jellyfin/models';

const PCM = ['pcm_s8', 'pcm_s16be', 'pcm_s16le', 'pcm_s24le', 'pcm_s32le', 'pcm_f32le', 'pcm_alaw', 'pcm_mulaw'];
const MPEG_VIDEO = ['mpeg1video', 'mpeg2video'];
const MPEG_AUDIO = ['mp1', 'mp2', 'mp3'];

/** By container, what it may carry: the media server's names. */
const CONTAINERS: readonly [container: string, video: readonly string[], audio: readonly string[]][] = [
  ['mp4', [...MPEG_VIDEO, 'h263', 'mpeg4', 'h264', 'hevc', 'av1'], [...MPEG_AUDIO, 'aac', 'alac', 'ac3']],
  ['fmp4', [...MPEG_VIDEO, 'h263', 'mpeg4', 'h264', 'hevc', 'av1'], ['mp3', 'aac', 'ac3', 'eac3']],
  ['webm', ['vp8', 'vp9', 'av1'], ['vorbis', 'opus']],
  [
    'mkv',
    [...MPEG_VIDEO, 'h263', 'mpeg4', 'h264', 'hevc', 'av1', 'vp8', 'vp9', 'av1'],
    [...PCM, ...MPEG_AUDIO, 'aac', 'vorbis', 'opus', 'flac', 'alac', 'ac3', 'eac3', 'dts', 'mlp', 'truehd'],
  ],
  ['mp3', [], ['mp3']],
  ['ogg', [], ['vorbis', 'opus', 'flac']],
  ['wav', [], PCM],
  [
    'mpegts,ts', // servers call it "ts"
    [...MPEG_VIDEO, 'mpeg4', 'h264', 'hevc'],
    [...PCM, ...MPEG_AUDIO, 'aac', 'ac3', 'eac3', 'dts', 'mlp', 'truehd'],
  ],
  ['flv', ['mpeg4', 'h264'], ['mp3', 'aac']],
  ['aac', [], ['aac']],
  ['flac', [], ['flac']],
  ['3gp', ['h263', 'mpeg4', 'h264', 'hevc'], ['3gpp', 'aac', 'flac']],
];

/** Sent whatever the machine says: every libmpv has them, at times under another name. */
const ALWAYS = new Set([...PCM, 'alac', 'aac', 'ac3', 'eac3', 'dts', 'mlp', 'truehd']);

/** Tells the server what libmpv decodes here, so that nearly everything plays as it is. */
export function buildDeviceProfile(codecs: readonly string[]): DeviceProfile {
  const known = new Set(codecs);
  const direct: DirectPlayProfile[] = [];
  const containers: ContainerProfile[] = [];
  const add = (type: 'video' | 'audio', container: string, videoCodec: string | undefined, audioCodec: string) => {
    containers.push(ContainerProfile.build({ type, container }));
    direct.push(DirectPlayProfile.build({ type, container, videoCodec, audioCodec }));
  };
  for (const [container, video, audio] of CONTAINERS) {
    const videoCodec = video.filter(codec => known.has(codec)).join(',');
    const audioCodec = audio.filter(codec => known.has(codec) || ALWAYS.has(codec)).join(',');
    if (videoCodec) add('video', container, videoCodec, audioCodec);
    if (audioCodec) add('audio', container, undefined, audioCodec);
  }
  const subtitles = (method: 'embed' | 'external_', ...formats: string[]) =>
    formats.map(format => SubtitleProfile.build({ format, method }));
  return DeviceProfile.build({
    name: 'Quorvin',
    maxStreamingBitrate: 120_000_000,
    maxStaticBitrate: 100_000_000,
    musicStreamingTranscodingBitrate: 384_000,
    directPlayProfiles: direct,
    containerProfiles: containers,
    codecProfiles: [],
    transcodingProfiles: [
      TranscodingProfile.build({
        container: 'ts',
        type: 'video',
        videoCodec: 'h264',
        audioCodec: 'mp1,mp2,mp3,aac,ac3,eac3,dts,mlp,truehd',
        protocol: 'hls',
        conditions: [],
      }),
      TranscodingProfile.build({
        container: 'mp3',
        type: 'audio',
        videoCodec: '',
        audioCodec: 'mp3',
        protocol: 'http',
        conditions: [],
      }),
    ],
    subtitleProfiles: [
      ...subtitles('embed', 'dvbsub', 'pgssub', 'srt', 'subrip', 'ttml'),
      ...subtitles('external_', 'srt', 'subrip', 'ttml', 'vtt', 'webvtt'),
    ],
  });
}
