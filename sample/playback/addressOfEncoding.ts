/*
 * Writes a playback plan into the address from which the player then fetches the film. Values are
 * gathered under their query names, those that are undefined drop out, and the rest are encoded
 * and joined. The plan's protocol decides between an HLS playlist and a single stream, and a video
 * track between the two kinds of path.
 */
import type { SampleSession } from '../server/Sample';
import { findStream, type MediaSource, type MediaStream } from './MediaSource';
import type { PlaybackPlan } from './planPlayback';

interface Wanted {
  /** With dashes. */
  itemId: string;
  source: MediaSource;
  plan: PlaybackPlan;
  session: SampleSession;
  playSessionId: string;
  startTicks: number;
}

/** Where the player finds the film in the form that the plan gives it. The address says all that the encoding needs. */
export function addressOfEncoding({ itemId, source, plan, session, playSessionId, startTicks }: Wanted): string {
  // The caller must have checked that the plan has a transcoding.
  const { profile, audio, subtitle, audioBitrate, ...transcoding } = plan.transcoding!;
  const video = findStream(source, 'Video');
  const isHls = profile.Protocol === 'hls';
  // Undefined means that a name is left out, as with a start at 0 or the audio fields of a silent
  // film. False stays and is written as "false".
  const values = {
    DeviceId: session.deviceId,
    MediaSourceId: source.Id,
    VideoCodec: video && putFirst(profile.VideoCodec, video),
    AudioCodec: audio && putFirst(profile.AudioCodec, audio),
    AudioStreamIndex: audio?.Index,
    SubtitleStreamIndex: subtitle?.Index,
    VideoBitrate: video && transcoding.videoBitrate,
    AudioBitrate: audio && audioBitrate,
    AudioSampleRate: audio?.SampleRate,
    MaxFramerate: transcoding.maxFramerate,
    MaxWidth: transcoding.maxWidth,
    MaxHeight: transcoding.maxHeight,
    SegmentContainer: isHls ? profile.Container : undefined,
    StartTimeTicks: startTicks || undefined,
    PlaySessionId: playSessionId,
    ApiKey: session.token,
    SubtitleMethod: subtitle && 'Encode',
    TranscodingMaxAudioChannels: transcoding.maxAudioChannels,
    RequireAvc: false,
    EnableAudioVbrEncoding: true,
    Tag: source.ETag,
    ...(video && describeVideo(video, audio)),
    ...(audio?.Profile && { [`${audio.Codec}-profile`]: audio.Profile.toLowerCase() }),
    TranscodeReasons: plan.reasons.join(','),
  };
  const query = Object.entries(values)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(value!).replaceAll('%2C', ',')}`);
  const file = isHls ? 'master.m3u8' : `stream.${profile.Container}`;
  return `/${video ? 'videos' : 'audio'}/${itemId}/${file}?${query.join('&')}`;
}

/** What the file has already comes first, as it needs no encoding. */
function putFirst(codecs: string | null | undefined, { Codec }: MediaStream): string {
  const names = codecs?.split(',') ?? [];
  // With a file in h264, "hevc,h264,vp9" becomes "h264,hevc,vp9". The sort is stable, so the other
  // names keep the device's order.
  return names.sort((a, b) => Number(b === Codec) - Number(a === Codec)).join(',');
}

function describeVideo({ Codec, Level, BitDepth, Profile }: MediaStream, audio: MediaStream | undefined) {
  return {
    [`${Codec}-level`]: Level,
    [`${Codec}-videobitdepth`]: BitDepth,
    [`${Codec}-profile`]: Profile?.toLowerCase().replaceAll(' ', ''),
    [`${Codec}-audiochannels`]: audio?.Channels,
  };
}
