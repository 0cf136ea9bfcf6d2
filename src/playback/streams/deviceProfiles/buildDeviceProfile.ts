import {
  type ContainerProfile,
  DeviceProfile,
  type DirectPlayProfile,
  type SubtitleProfile,
  TranscodingProfile,
} from '../../../api/jellyfin/models';

const PCM = ['pcm_s8', 'pcm_s16be', 'pcm_s16le', 'pcm_s24le', 'pcm_s32le', 'pcm_f32le', 'pcm_alaw', 'pcm_mulaw'];
const MPEG_VIDEO = ['mpeg1video', 'mpeg2video'];
const MPEG_AUDIO = ['mp1', 'mp2', 'mp3'];
const MKV_AUDIO = [
  ...[...PCM, ...MPEG_AUDIO, 'aac', 'vorbis', 'opus', 'flac', 'alac'],
  ...['ac3', 'eac3', 'dts', 'mlp', 'truehd'],
];

/** By container, what it may carry: the media server's names. */
const CONTAINERS: readonly [container: string, video: readonly string[], audio: readonly string[]][] = [
  ['mp4', [...MPEG_VIDEO, 'h263', 'mpeg4', 'h264', 'hevc', 'av1'], [...MPEG_AUDIO, 'aac', 'alac', 'ac3']],
  ['fmp4', [...MPEG_VIDEO, 'h263', 'mpeg4', 'h264', 'hevc', 'av1'], ['mp3', 'aac', 'ac3', 'eac3']],
  ['webm', ['vp8', 'vp9', 'av1'], ['vorbis', 'opus']],
  ['mkv', [...MPEG_VIDEO, 'h263', 'mpeg4', 'h264', 'hevc', 'av1', 'vp8', 'vp9', 'av1'], MKV_AUDIO],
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

/**
 * What libmpv also reads, in whatever mixture: films from a phone (MOV), from the web (MP4 with E-AC3), from discs and
 * from the years before H.264. Unless told, the server would encode them anew.
 */
const MORE_FILMS = {
  containers: 'mp4,m4v,mov,mkv,ts,avi,asf,wmv,mpeg,mpg,ogg,ogv,flv',
  video: [
    ...[...MPEG_VIDEO, 'h263', 'mpeg4', 'h264', 'hevc', 'av1', 'vp8', 'vp9', 'vc1', 'wmv1', 'wmv2', 'wmv3'],
    ...['msmpeg4v1', 'msmpeg4v2', 'msmpeg4v3', 'theora', 'mjpeg', 'prores', 'dvvideo', 'flv1', 'vp6f'],
  ],
  audio: [...MKV_AUDIO, 'pcm_s24be', 'pcm_u8', 'pcm_dvd', 'pcm_bluray', 'wmav1', 'wmav2', 'wmapro', 'adpcm_ms'],
};
const MORE_SONGS = {
  containers: 'mov,m4a,m4b,asf,wma,aiff,aif,ac3,eac3,dts,wv,ape',
  audio: [...MORE_FILMS.audio, 'wmalossless', 'wavpack', 'ape'],
};

/** Such films look green and purple to whoever doesn't know its colours. Most others have ordinary ones as well. */
const NOT_ONLY_DOLBY_VISION = {
  property: 'videoRangeType',
  condition: 'notEquals',
  value: 'DOVI',
  isRequired: false,
} as const;

/** Tells the server what libmpv decodes here, so that nearly everything plays as it is. */
export function buildDeviceProfile(codecs: readonly string[]): DeviceProfile {
  const known = new Set(codecs);
  const direct: DirectPlayProfile[] = [];
  const containers: ContainerProfile[] = [];
  const add = (container: string, video: readonly string[], audio: readonly string[]) => {
    const videoCodec = video.filter(codec => known.has(codec)).join(',');
    const audioCodec = audio.filter(codec => known.has(codec) || ALWAYS.has(codec)).join(',');
    if (videoCodec) {
      containers.push({ type: 'video', container });
      direct.push({ type: 'video', container, videoCodec, audioCodec });
    }
    if (audioCodec) {
      containers.push({ type: 'audio', container });
      direct.push({ type: 'audio', container, audioCodec });
    }
  };
  for (const row of CONTAINERS) add(...row);
  add(MORE_FILMS.containers, MORE_FILMS.video, MORE_FILMS.audio);
  add(MORE_SONGS.containers, [], MORE_SONGS.audio);

  return DeviceProfile.build({
    name: 'Quorvin',
    maxStreamingBitrate: 120_000_000,
    maxStaticBitrate: 100_000_000,
    musicStreamingTranscodingBitrate: 384_000,
    directPlayProfiles: direct,
    containerProfiles: containers,
    codecProfiles: [{ type: 'video', conditions: [NOT_ONLY_DOLBY_VISION] }],
    transcodingProfiles: [
      TranscodingProfile.build({
        container: 'ts',
        type: 'video',
        videoCodec: 'h264',
        audioCodec: 'aac,ac3,eac3,mp3,mp2,mp1,dts,mlp,truehd', // what must be encoded anew becomes the first, and MP3 is stereo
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
      // With a subtitle that isn't named here, the server draws it into the picture and encodes the whole film.
      ...subtitles('embed', 'ass', 'ssa', 'dvdsub', 'xsub', 'dvbtxt', 'mov_text', 'text', 'vtt', 'webvtt', 'eia_608'),
      ...subtitles('external_', 'ass', 'ssa'),
    ],
  });
}

const subtitles = (method: SubtitleProfile['method'], ...formats: string[]): SubtitleProfile[] =>
  formats.map(format => ({ format, method }));
