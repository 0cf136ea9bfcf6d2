import { expect, it } from 'vitest';
import { MediaSourceInfo, SessionInfoDto } from '../../../../api/jellyfin/models';
import { listPlaybackFacts } from './listPlaybackFacts';

const FILM = { Id: '1', Name: 'Salt' };
const SOUND_ONLY = { VideoCodec: 'h264', AudioCodec: 'aac', IsVideoDirect: true, IsAudioDirect: false, Bitrate: 1 };
const ALL = {
  VideoCodec: 'h264',
  AudioCodec: 'eac3',
  IsVideoDirect: false,
  IsAudioDirect: false,
  AudioChannels: 6,
  Bitrate: 1_000_001,
  CompletionPercentage: 57.36,
  Framerate: 24,
  TranscodeReasons: ['ContainerNotSupported', 'VideoRangeTypeNotSupported'],
  HardwareAccelerationType: 'vaapi',
};

it.each([
  ['nothing that it knows of', {}, ['Play method: Unknown']],
  [
    'a file as it is',
    { NowPlayingItem: FILM, PlayState: { PlayMethod: 'DirectStream' } },
    ['Play method: Direct Playing'],
  ],
  [
    'the file in another container',
    { NowPlayingItem: FILM, TranscodingInfo: { ...SOUND_ONLY, IsAudioDirect: true } },
    ['Play method: Remuxing', '# Remuxing info', 'Video Codec: H264 (direct)', 'Audio Codec: AAC (direct)'],
  ],
  [
    'the film with another sound',
    { NowPlayingItem: FILM, TranscodingInfo: SOUND_ONLY, PlayState: { PlayMethod: 'Transcode' } },
    ['Play method: Direct Streaming', '# Direct streaming info', 'Video Codec: H264 (direct)', 'Audio Codec: AAC'],
  ],
  [
    'a film that it converts',
    { NowPlayingItem: FILM, TranscodingInfo: ALL, PlayState: { PlayMethod: 'Transcode' } },
    [
      'Play method: Transcoding',
      '# Transcoding info',
      'Video Codec: H264',
      'Audio Codec: Dolby Digital Plus',
      'Audio Channels: 6',
      'Bitrate: 1.0 Mbps',
      'Transcoding progress: 57.4%',
      'Transcoding framerate: 24.0 fps',
      'Reason for transcoding: The container is not supported\nVideo Range Type Not Supported',
      'Hardware encoding: vaapi',
    ],
  ],
])('tells how the server sends %s', (_, session, facts) => {
  const sections = listPlaybackFacts({ session: SessionInfoDto.read(session), isVideo: true });
  const shown = sections.flatMap(({ title, facts }) => [`# ${title}`, ...facts.map(fact => fact.join(': '))]);
  expect(shown).toEqual([
    '# Playback Info',
    'Player: Quorvin',
    ...facts.slice(0, 1),
    '# Media',
    'Stream type: Video',
    ...facts.slice(1),
  ]);
});

it('tells what the file itself holds', () => {
  const film = { Type: 'Video', Codec: 'hevc', Profile: 'Main 10', BitRate: 640_000, VideoRangeType: 'HDR10' };
  const source = MediaSourceInfo.read({ Container: 'mkv', Size: 1_610_612_736, Bitrate: 999, MediaStreams: [film] });
  expect(
    listPlaybackFacts({ source, isVideo: true })
      .at(-1)!
      .facts.map(fact => fact.join(': ')),
  ).toEqual([
    'Profile container: mkv',
    'Size: 1.50 GB',
    'Bitrate: 0 kbps',
    'Video Codec: HEVC Main 10',
    'Video Bitrate: 640 kbps',
    'Video range type: HDR10',
  ]);
});
