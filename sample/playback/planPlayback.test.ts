import { describe, expect, it } from 'vitest';
import type { DeviceProfile } from './DeviceProfile';
import type { MediaSource, MediaStream } from './MediaSource';
import { type PlaybackWishes, planPlayback } from './planPlayback';

const SOUND = 'pcm_s16le,mp1,mp2,mp3,aac,vorbis,opus,flac,alac,ac3,eac3,dts,truehd';

/** Of a player that takes nearly everything, as the app has it. */
const PLAYER: DeviceProfile = {
  MaxStreamingBitrate: 120_000_000,
  DirectPlayProfiles: [
    { Type: 'Video', Container: 'mp4', VideoCodec: 'mpeg4,h264,hevc,av1', AudioCodec: 'mp3,aac,alac,ac3' },
    { Type: 'Audio', Container: 'mp4', AudioCodec: 'mp3,aac,alac,ac3' },
    { Type: 'Video', Container: 'webm', VideoCodec: 'vp8,vp9,av1', AudioCodec: 'vorbis,opus' },
    { Type: 'Video', Container: 'mkv', VideoCodec: 'mpeg4,h264,hevc,av1,vp8,vp9', AudioCodec: SOUND },
    { Type: 'Audio', Container: 'mkv', AudioCodec: SOUND },
    { Type: 'Audio', Container: 'mp3', AudioCodec: 'mp3' },
    { Type: 'Audio', Container: 'ogg', AudioCodec: 'vorbis,opus,flac' },
    { Type: 'Audio', Container: 'wav', AudioCodec: 'pcm_s16le' },
    { Type: 'Video', Container: 'mpegts,ts', VideoCodec: 'mpeg2video,h264,hevc', AudioCodec: 'mp2,aac,ac3' },
    { Type: 'Audio', Container: 'flac', AudioCodec: 'flac' },
  ],
  TranscodingProfiles: [
    { Type: 'Video', Container: 'ts', VideoCodec: 'h264', AudioCodec: 'mp3,aac,ac3,eac3,dts', Protocol: 'hls' },
    { Type: 'Audio', Container: 'mp3', VideoCodec: '', AudioCodec: 'mp3', Protocol: 'http' },
  ],
  ContainerProfiles: [{ Type: 'Video', Container: 'mkv' }],
  CodecProfiles: [],
  SubtitleProfiles: [
    { Method: 'Embed', Format: 'srt' },
    { Method: 'Embed', Format: 'pgssub' },
    { Method: 'External', Format: 'srt' },
  ],
};

const H264: Partial<MediaStream> = { Type: 'Video', Codec: 'h264', Width: 1920, Height: 1080, Level: 40, BitDepth: 8 };

function file(Container: string, ...streams: Partial<MediaStream>[]): MediaSource {
  const MediaStreams = streams.map((stream, Index) => ({ Index, ...stream }) as MediaStream);
  return { Id: '1', Path: `/film.${Container}`, Container, Bitrate: 8_000_000, MediaStreams };
}

const video = (Codec: string): Partial<MediaStream> => ({ Type: 'Video', Codec });
const audio = (Codec: string): Partial<MediaStream> => ({ Type: 'Audio', Codec });

function decide(source: MediaSource, profile: DeviceProfile = PLAYER, wishes: Partial<PlaybackWishes> = {}) {
  const allowed = { allowsDirectPlay: true, allowsDirectStream: true, allowsTranscoding: true };
  const plan = planPlayback(source, profile, { ...allowed, ...wishes });
  const target = plan.transcoding?.profile;
  return plan.canDirectPlay
    ? 'direct'
    : [plan.canDirectStream ? 'copy' : 'encode', target?.Container, target?.Protocol, ...plan.reasons].join(' ');
}

it.each([
  [file('mkv', video('hevc'), audio('dts')), 'direct'],
  [file('mp4', video('av1'), audio('aac')), 'direct'],
  [file('webm', video('vp9'), audio('opus')), 'direct'],
  [file('ts', video('h264'), audio('aac')), 'direct'],
  [file('m4a', audio('alac')), 'direct'],
  [file('flac', audio('flac')), 'direct'],
  [file('mpeg', video('mpeg2video'), audio('mp2')), 'encode ts hls ContainerNotSupported'],
  [file('mov', video('h264'), audio('aac')), 'copy ts hls ContainerNotSupported'],
  [file('avi', video('mpeg4'), audio('mp3')), 'encode ts hls ContainerNotSupported'],
  [
    file('asf', video('wmv2'), audio('wmav2')),
    'encode ts hls ContainerNotSupported VideoCodecNotSupported AudioCodecNotSupported',
  ],
  [file('mp4', video('h264'), audio('opus')), 'encode ts hls AudioCodecNotSupported'],
  [file('aiff', audio('pcm_s16be')), 'encode mp3 http ContainerNotSupported AudioCodecNotSupported'],
])('plays $Container', (source, expected) => {
  expect(decide(source)).toBe(expected);
});

describe('a device with limits', () => {
  const film = file(
    'mkv',
    H264,
    { ...audio('aac'), Channels: 6 },
    { Type: 'Subtitle', Codec: 'ass', IsTextSubtitleStream: true },
  );
  const limit = (Property: string, Value: string, more = {}): DeviceProfile => ({
    ...PLAYER,
    CodecProfiles: [
      { Type: 'Video', Codec: 'h264', Conditions: [{ Condition: 'LessThanEqual', Property, Value }], ...more },
    ],
  });

  it.each<[string, DeviceProfile, Partial<PlaybackWishes>, string]>([
    ['met', limit('VideoLevel', '41'), {}, 'direct'],
    ['not met', limit('VideoLevel', '31'), {}, 'encode ts hls VideoLevelNotSupported'],
    ['for other files', limit('VideoLevel', '31', { Codec: 'hevc' }), {}, 'direct'],
    [
      'under a condition that fails',
      limit('VideoLevel', '31', {
        ApplyConditions: [{ Condition: 'Equals', Property: 'IsInterlaced', Value: 'true', IsRequired: true }],
      }),
      {},
      'direct',
    ],
    ['about what nobody knows', limit('RefFrames', '4'), {}, 'direct'],
    ['of the bits a second', PLAYER, { maxBitrate: 3_000_000 }, 'encode ts hls ContainerBitrateExceedsLimit'],
    ['to subtitles that it can draw', PLAYER, { subtitleIndex: 2 }, 'encode ts hls SubtitleCodecNotSupported'],
  ])('%s', (_, profile, wishes, expected) => {
    expect(decide(film, profile, wishes)).toBe(expected);
  });
});
