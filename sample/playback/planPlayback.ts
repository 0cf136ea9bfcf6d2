import { listFailures } from './conditions';
import {
  type DeviceProfile,
  type DirectPlayProfile,
  hasName,
  type ProfileCondition,
  type TranscodingProfile,
} from './DeviceProfile';
import { findStream, type MediaSource, type MediaStream } from './MediaSource';
import { planSubtitles, type SubtitleDelivery } from './planSubtitles';

export interface PlaybackWishes {
  maxBitrate?: number;
  maxAudioChannels?: number;
  audioIndex?: number;
  /** -1 for none. */
  subtitleIndex?: number;
  allowsDirectPlay: boolean;
  allowsDirectStream: boolean;
  allowsTranscoding: boolean;
}

export interface PlaybackPlan {
  /** The device takes the file as it is. */
  canDirectPlay: boolean;
  /** It would take what is inside, but not the container. */
  canDirectStream: boolean;
  /** Why it can't have the file as it is. */
  reasons: string[];
  transcoding?: Transcoding;
  /** By the index of the track. */
  subtitles: Map<number, SubtitleDelivery>;
}

interface Transcoding {
  profile: TranscodingProfile;
  audio?: MediaStream;
  /** Drawn into the picture. */
  subtitle?: MediaStream;
  audioBitrate: number;
  /** What is left for the picture. */
  videoBitrate?: number;
  maxAudioChannels?: number;
  maxWidth?: number;
  maxHeight?: number;
  maxFramerate?: number;
}

/** Files that differ in their ending only. */
const SAME_CONTAINERS: Record<string, string> = { m4a: 'mp4', mka: 'mkv', opus: 'ogg' };

/** Decides between the file as it is, a new container around it, and another picture or sound. */
export function planPlayback(source: MediaSource, profile: DeviceProfile, wishes: PlaybackWishes): PlaybackPlan {
  const video = findStream(source, 'Video');
  const audio = findStream(source, 'Audio', wishes.audioIndex ?? source.DefaultAudioStreamIndex);
  const maxBitrate = Math.min(wishes.maxBitrate ?? Infinity, profile.MaxStreamingBitrate || Infinity);
  const directSubtitles = planSubtitles(source, profile, 'direct');
  const wantsDrawnSubtitle = directSubtitles.get(wishes.subtitleIndex ?? -1)?.method === 'Encode';

  const conditions = listConditions(source, profile, video, audio);
  const reasons = new Set([
    ...listMismatches(source, profile, video, audio),
    ...listFailures(conditions, { source, video, audio }),
    ...((source.Bitrate ?? 0) > maxBitrate ? ['ContainerBitrateExceedsLimit'] : []),
    ...(wantsDrawnSubtitle ? ['SubtitleCodecNotSupported'] : []),
  ]);
  const canDirectPlay = reasons.size === 0 && wishes.allowsDirectPlay;
  if (canDirectPlay) {
    return { canDirectPlay, canDirectStream: true, reasons: [], subtitles: directSubtitles };
  }
  if (reasons.size === 0) reasons.add('DirectPlayError');

  const limitOf = (property: string) => findLimit(conditions, property);
  const chosen = wishes.allowsTranscoding ? chooseTranscoding(profile, video, audio) : undefined;
  const subtitles = planSubtitles(source, profile, chosen?.Protocol ?? 'http');
  return {
    canDirectPlay,
    canDirectStream:
      wishes.allowsDirectStream &&
      [...reasons].join() === 'ContainerNotSupported' &&
      chosen !== undefined &&
      countCopied(chosen, video, audio) === countCopied({}, video, audio),
    reasons: [...reasons],
    subtitles,
    transcoding: chosen && {
      profile: chosen,
      audio,
      subtitle: source.MediaStreams.find(
        ({ Index }) => Index === wishes.subtitleIndex && subtitles.get(Index)?.method === 'Encode',
      ),
      ...shareBitrate(maxBitrate, profile, video, audio),
      maxAudioChannels:
        wishes.maxAudioChannels ?? limitOf('AudioChannels') ?? (Number(chosen.MaxAudioChannels) || undefined),
      maxWidth: limitOf('Width'),
      maxHeight: limitOf('Height'),
      maxFramerate: limitOf('VideoFramerate') ?? video?.AverageFrameRate,
    },
  };
}

/** What the closest of the device's direct play profiles lacks. */
function listMismatches(source: MediaSource, profile: DeviceProfile, video?: MediaStream, audio?: MediaStream) {
  const type = video ? 'Video' : 'Audio';
  const candidates = (profile.DirectPlayProfiles ?? []).filter(({ Type }) => Type === type);
  if (candidates.length === 0) return ['DirectPlayError'];
  const mismatches = candidates.map(candidate => compare(source, candidate, video, audio));
  return mismatches.reduce((best, other) => (other.length < best.length ? other : best));
}

function compare(source: MediaSource, wanted: DirectPlayProfile, video?: MediaStream, audio?: MediaStream): string[] {
  return [
    ...(isInContainer(source, wanted.Container) ? [] : ['ContainerNotSupported']),
    ...(!video || hasName(wanted.VideoCodec, video.Codec) ? [] : ['VideoCodecNotSupported']),
    ...(!audio || hasName(wanted.AudioCodec, audio.Codec) ? [] : ['AudioCodecNotSupported']),
  ];
}

function isInContainer({ Container }: MediaSource, names: string | null | undefined): boolean {
  return Container.split(',').some(name => hasName(names, name) || hasName(names, SAME_CONTAINERS[name]));
}

/** All that the device says about files like this one. */
function listConditions(source: MediaSource, profile: DeviceProfile, video?: MediaStream, audio?: MediaStream) {
  const played = { source, video, audio };
  const type = video ? 'Video' : 'Audio';
  const codecOf = { Video: video?.Codec, VideoAudio: video && audio?.Codec, Audio: video ? undefined : audio?.Codec };
  return [
    ...(profile.ContainerProfiles ?? []).filter(
      ({ Type, Container }) => Type === type && isInContainer(source, Container),
    ),
    ...(profile.CodecProfiles ?? []).filter(
      ({ Type, Codec, Container, ApplyConditions }) =>
        codecOf[Type] &&
        hasName(Codec, codecOf[Type]) &&
        isInContainer(source, Container) &&
        listFailures(ApplyConditions, played).length === 0,
    ),
  ].flatMap(({ Conditions }) => Conditions ?? []);
}

function findLimit(conditions: ProfileCondition[], property: string): number | undefined {
  const found = conditions.find(({ Condition, Property }) => Condition === 'LessThanEqual' && Property === property);
  return found && Number(found.Value);
}

/** The first of those that can carry over the most as it is. */
function chooseTranscoding(profile: DeviceProfile, video?: MediaStream, audio?: MediaStream) {
  const type = video ? 'Video' : 'Audio';
  const candidates = (profile.TranscodingProfiles ?? []).filter(
    ({ Type, Context }) => Type === type && Context !== 'Static',
  );
  const counts = candidates.map(candidate => countCopied(candidate, video, audio));
  return candidates[counts.indexOf(Math.max(...counts))];
}

/** The picture counts for more than the sound. */
function countCopied(wanted: Partial<TranscodingProfile>, video?: MediaStream, audio?: MediaStream): number {
  return (
    (video && hasName(wanted.VideoCodec, video.Codec) ? 2 : 0) +
    (audio && hasName(wanted.AudioCodec, audio.Codec) ? 1 : 0)
  );
}

function shareBitrate(maxBitrate: number, profile: DeviceProfile, video?: MediaStream, audio?: MediaStream) {
  if (!video) return { audioBitrate: Math.min(maxBitrate, profile.MusicStreamingTranscodingBitrate || 192_000) };
  const usual = (audio?.Channels ?? 2) > 2 ? 640_000 : 192_000;
  const audioBitrate = audio ? Math.min(usual, audio.BitRate ?? usual) : 0;
  return { audioBitrate, videoBitrate: Number.isFinite(maxBitrate) ? maxBitrate - audioBitrate : undefined };
}
