import { expect, it } from 'vitest';
import type { DeviceProfile as ServersProfile } from '../../../../sample/playback/DeviceProfile';
import type { MediaSource, MediaStream } from '../../../../sample/playback/MediaSource';
import { planPlayback } from '../../../../sample/playback/planPlayback';
import { DeviceProfile } from '../../../api/jellyfin/models';
import { buildCompactProfile } from './buildCompactProfile';
import { buildConvertingProfile } from './buildConvertingProfile';
import { buildDeviceProfile } from './buildDeviceProfile';
import { buildFixedProfile } from './buildFixedProfile';
import { buildProbeProfile } from './buildProbeProfile';

/** Some of what libmpv names. */
const CODECS = [
  ...['mpeg2video', 'mpeg4', 'h264', 'hevc', 'av1', 'vp9', 'vc1', 'wmv3', 'theora', 'prores'],
  ...['mp2', 'mp3', 'aac', 'alac', 'opus', 'vorbis', 'flac', 'ac3', 'eac3', 'dts', 'truehd', 'wmav2', 'pcm_s16be'],
];

const PROFILES = {
  machine: buildDeviceProfile(CODECS),
  fixed: buildFixedProfile(),
  compact: buildCompactProfile(),
  unknown: buildProbeProfile(false),
  unknownTv: buildProbeProfile(true),
  converting: buildConvertingProfile(),
};
type Name = keyof typeof PROFILES;

it.each<[container: string, codecs: string, asItIs: Name[]]>([
  ['mp4', 'h264 aac', ['machine', 'fixed', 'compact', 'unknown', 'unknownTv']],
  ['mkv', 'hevc dts ass pgssub', ['machine', 'unknownTv']],
  ['mp4', 'hevc eac3 mov_text', ['machine', 'unknown', 'unknownTv']],
  ['mkv', 'vc1 truehd pgssub', ['machine']],
  ['mkv', 'mpeg2video ac3 dvdsub', ['machine']],
  ['webm', 'vp9 opus webvtt', ['machine', 'fixed']],
  ['ts', 'h264 ac3 dvbsub', ['machine']],
  ['mov', 'prores pcm_s16be', ['machine']],
  ['mov', 'h264 aac', ['machine', 'compact']],
  ['avi', 'mpeg4 mp3', ['machine']],
  ['asf', 'wmv3 wmav2', ['machine']],
  ['mpeg', 'mpeg2video mp2', ['machine']],
  ['ogg', 'theora vorbis', ['machine']],
  ['mkv', 'rv40 aac', []], // nobody has named this codec
  ['flac', 'flac', ['machine', 'fixed', 'unknown', 'unknownTv']],
  ['m4a', 'alac', ['machine']],
  ['mp3', 'mp3', ['machine', 'fixed', 'compact']],
  ['aiff', 'pcm_s16be', ['machine']],
])(
  'servers send %s with %s as it is to those who read it, and convert it for the others',
  (container, codecs, asItIs) => {
    const plans = Object.entries(PROFILES).map(([name, profile]) => ({ name, ...plan(profile, container, codecs) }));
    expect(plans.filter(({ canDirectPlay }) => canDirectPlay).map(({ name }) => name)).toEqual(asItIs);
    const refused = plans.filter(({ canDirectPlay, transcoding }) => !canDirectPlay && !transcoding);
    expect(refused.filter(({ name }) => name !== 'compact')).toEqual([]); // that one converts films only
  },
);

it('gets every subtitle as it is on this machine, inside the film and beside it', () => {
  const formats = 'subrip ass ssa webvtt mov_text pgssub dvdsub dvbsub';
  const { subtitles } = plan(PROFILES.machine, 'mkv', `h264 aac ${formats}`);
  expect([...subtitles.values()].map(({ method }) => method)).toEqual(formats.split(' ').map(() => 'Embed'));
  const beside = plan(PROFILES.machine, 'mkv', 'h264 aac subrip ass ssa webvtt', { IsExternal: true });
  expect([...beside.subtitles.values()].map(({ format }) => format)).toEqual(['srt', 'ass', 'ass', 'vtt']);
});

it('has a film converted whose only colours are those of Dolby Vision', () => {
  const isDirect = (VideoRangeType: string) =>
    plan(PROFILES.machine, 'mkv', 'hevc eac3', { VideoRangeType }).canDirectPlay;
  expect(['SDR', 'HDR10', 'DOVIWithHDR10', 'DOVI'].map(isDirect)).toEqual([true, true, true, false]);
});

it('names what the player decodes in the order of the table, and the usual sounds in any case', () => {
  const { DirectPlayProfiles } = DeviceProfile.write(buildDeviceProfile(['hevc', 'h264'])) as ServersProfile;
  expect(DirectPlayProfiles?.slice(0, 3)).toEqual([
    { Type: 'Video', Container: 'mp4', VideoCodec: 'h264,hevc', AudioCodec: 'aac,alac,ac3' },
    { Type: 'Audio', Container: 'mp4', AudioCodec: 'aac,alac,ac3' },
    { Type: 'Video', Container: 'fmp4', VideoCodec: 'h264,hevc', AudioCodec: 'aac,ac3,eac3' },
  ]);
});

function plan(profile: DeviceProfile, Container: string, codecs: string, more: Partial<MediaStream> = {}) {
  const MediaStreams = codecs.split(' ').map((Codec, Index) => ({ Codec, Index, ...describeCodec(Codec, more) }));
  const source: MediaSource = { Id: '1', Path: `/film.${Container}`, Container, Bitrate: 8_000_000, MediaStreams };
  return planPlayback(source, DeviceProfile.write(profile) as ServersProfile, {
    subtitleIndex: MediaStreams.find(({ Type }) => Type === 'Subtitle')?.Index,
    allowsDirectPlay: true,
    allowsDirectStream: true,
    allowsTranscoding: true,
  });
}

function describeCodec(codec: string, more: Partial<MediaStream>): Pick<MediaStream, 'Type'> & Partial<MediaStream> {
  if (/sub|ass|ssa|vtt|_text/.test(codec)) {
    return { Type: 'Subtitle', IsTextSubtitleStream: !/^(pgs|dvd|dvb)/.test(codec), ...more };
  }
  const isVideo = /^(h264|hevc|av1|vp9|vc1|mpeg|wmv|theora|prores|rv)/.test(codec);
  if (!isVideo) return { Type: 'Audio' };
  const { VideoRangeType } = more;
  return { Type: 'Video', Level: 40, Profile: codec === 'hevc' ? 'Main' : 'High', VideoRangeType };
}
