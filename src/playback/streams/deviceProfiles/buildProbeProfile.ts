import {
  type CodecProfile,
  DeviceProfile,
  type DirectPlayProfile,
  type ProfileCondition,
  TranscodingProfile,
} from '../../../api/jellyfin/models';

const FILM_SOUNDS = 'aac,mp3,ac3,eac3,mp2,dca,dts,opus,flac';
const SUBTITLES = ['vtt', 'ass', 'ssa'];

/** While the player doesn't tell its codecs: what can be expected of any. */
export function buildProbeProfile(isTv: boolean): DeviceProfile {
  const videoCodec = ['h264', 'hevc', ...(isTv ? ['mpeg2video'] : []), 'vc1', 'av1'].join(',');
  const film = (container: string): DirectPlayProfile => ({
    container,
    type: 'video',
    videoCodec,
    audioCodec: FILM_SOUNDS,
  });
  const song = (container: string, audioCodec?: string): DirectPlayProfile => ({
    container,
    type: 'audio',
    audioCodec,
  });
  const convert = (draft: Partial<TranscodingProfile>) =>
    TranscodingProfile.build({ context: 'streaming', maxAudioChannels: isTv ? '6' : '2', ...draft });
  const hls = { container: 'ts', protocol: 'hls', minSegments: 1, breakOnNonKeyFrames: false } as const;
  return DeviceProfile.build({
    maxStreamingBitrate: 120_000_000,
    maxStaticBitrate: 0,
    musicStreamingTranscodingBitrate: 192_000,
    directPlayProfiles: [
      { container: 'webm', type: 'video', videoCodec: 'av1', audioCodec: 'vorbis' },
      film('mp4,m4v'),
      ...(isTv ? [film('mkv')] : []),
      ...[song('opus'), song('webm', 'opus'), song('mp2'), song('flac'), song('wma')],
    ],
    transcodingProfiles: [
      convert({ ...hls, type: 'audio', audioCodec: 'aac' }),
      convert({ container: 'opus', type: 'audio', audioCodec: 'opus', protocol: 'http' }),
      convert({ ...hls, type: 'video', videoCodec: 'h264', audioCodec: 'aac,mp3,ac3,eac3' }),
      ...(isTv
        ? [convert({ container: 'mkv', type: 'video', videoCodec, audioCodec: FILM_SOUNDS, copyTimestamps: true })]
        : []),
    ],
    containerProfiles: [],
    codecProfiles: [
      { type: 'videoAudio', codec: 'aac', conditions: [condition('isSecondaryAudio', 'equals', 'false')] },
      { type: 'videoAudio', conditions: [condition('isSecondaryAudio', 'equals', 'false')] },
      limit('h264', 'high|main|baseline|constrained baseline', isTv ? '51' : '42'),
      limit('hevc', 'main', '120'),
    ],
    subtitleProfiles: SUBTITLES.map(format => ({ format, method: 'external_' })),
  });

  function limit(codec: string, profiles: string, level: string): CodecProfile {
    return {
      type: 'video',
      codec,
      conditions: [
        condition('isAnamorphic', 'notEquals', 'true'),
        condition('videoProfile', 'equalsAny', profiles),
        condition('videoLevel', 'lessThanEqual', level),
        ...(isTv ? [] : [condition('isInterlaced', 'notEquals', 'true')]),
      ],
    };
  }
}

const condition = (
  property: ProfileCondition['property'],
  type: ProfileCondition['condition'],
  value: string,
): ProfileCondition => ({ property, condition: type, value, isRequired: false });
