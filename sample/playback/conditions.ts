/*
 * Checks a file and its chosen tracks against the conditions in a device's profile and gives the
 * reasons for those that fail. A table links each property name to a function that reads its value
 * and to the reason to report. Each condition is looked up there, its value is read, and the two
 * are compared as text or as numbers. A value that isn't known passes unless the condition is
 * marked as required.
 */
import type { ProfileCondition } from './DeviceProfile';
import { findStream, type MediaSource, type MediaStream } from './MediaSource';

interface Played {
  source: MediaSource;
  video?: MediaStream;
  audio?: MediaStream;
}

interface Property {
  /**
   * Undefined stands for "not known", also when there is no such track. `isMet` relies on this to
   * tell it from false or 0.
   */
  read(played: Played): string | number | boolean | undefined;
  /** What the server gives as the reason when a condition about it fails. */
  reason: string;
}

/** All that a device may set conditions about. Of some the server knows nothing. */
const PROPERTIES: Record<string, Property> = {
  AudioBitDepth: { read: ({ audio }) => audio?.BitDepth, reason: 'AudioBitDepthNotSupported' },
  AudioBitrate: { read: ({ audio }) => audio?.BitRate, reason: 'AudioBitrateNotSupported' },
  AudioChannels: { read: ({ audio }) => audio?.Channels, reason: 'AudioChannelsNotSupported' },
  AudioProfile: { read: ({ audio }) => audio?.Profile, reason: 'AudioProfileNotSupported' },
  AudioSampleRate: { read: ({ audio }) => audio?.SampleRate, reason: 'AudioSampleRateNotSupported' },
  Has64BitOffsets: { read: () => undefined, reason: 'ContainerNotSupported' },
  Height: { read: ({ video }) => video?.Height, reason: 'VideoResolutionNotSupported' },
  IsAnamorphic: { read: ({ video }) => video?.IsAnamorphic, reason: 'AnamorphicVideoNotSupported' },
  IsAvc: { read: ({ video }) => video?.IsAVC, reason: 'VideoCodecTagNotSupported' },
  IsInterlaced: { read: ({ video }) => video?.IsInterlaced, reason: 'InterlacedVideoNotSupported' },
  IsSecondaryAudio: {
    // Compares the objects themselves, so `audio` has to come from this source's own list and not
    // be a copy.
    read: ({ source, audio }) => audio && audio !== findStream(source, 'Audio'),
    reason: 'SecondaryAudioNotSupported',
  },
  NumAudioStreams: { read: ({ source }) => countStreams(source, 'Audio'), reason: 'ContainerNotSupported' },
  NumVideoStreams: { read: ({ source }) => countStreams(source, 'Video'), reason: 'ContainerNotSupported' },
  PacketLength: { read: () => undefined, reason: 'ContainerNotSupported' },
  RefFrames: { read: ({ video }) => video?.RefFrames, reason: 'RefFramesNotSupported' },
  VideoBitDepth: { read: ({ video }) => video?.BitDepth, reason: 'VideoBitDepthNotSupported' },
  VideoBitrate: { read: ({ video }) => video?.BitRate, reason: 'VideoBitrateNotSupported' },
  VideoCodecTag: { read: ({ video }) => video?.CodecTag, reason: 'VideoCodecTagNotSupported' },
  VideoFramerate: { read: ({ video }) => video?.AverageFrameRate, reason: 'VideoFramerateNotSupported' },
  VideoLevel: { read: ({ video }) => video?.Level, reason: 'VideoLevelNotSupported' },
  VideoProfile: { read: ({ video }) => video?.Profile, reason: 'VideoProfileNotSupported' },
  VideoRangeType: { read: ({ video }) => video?.VideoRangeType, reason: 'VideoRangeTypeNotSupported' },
  VideoTimestamp: { read: () => undefined, reason: 'ContainerNotSupported' },
  Width: { read: ({ video }) => video?.Width, reason: 'VideoResolutionNotSupported' },
};

/** Why the file can't be played as it is; empty when it meets all conditions. */
export function listFailures(conditions: ProfileCondition[] | undefined, played: Played): string[] {
  // A reason can come twice: a film that is both too wide and too high gives
  // "VideoResolutionNotSupported" for each.
  return (conditions ?? []).flatMap(condition => {
    // A property that devices may newly ask about needs an entry in the table, as the lookup
    // counts on finding one.
    const { read, reason } = PROPERTIES[condition.Property]!;
    return isMet(condition, read(played)) ? [] : [reason];
  });
}

function countStreams(source: MediaSource, type: MediaStream['Type']): number {
  // Tracks in files of their own count too.
  return source.MediaStreams.filter(stream => stream.Type === type).length;
}

function isMet({ Condition, Value, IsRequired }: ProfileCondition, actual: string | number | boolean | undefined) {
  // A condition without a value is handled like an unknown property. So one about `PacketLength`,
  // which is never known, fails only if it is required.
  if (actual === undefined || Value === undefined || Value === null) return !IsRequired;
  // Lower case on both sides lets true match "True".
  const is = String(actual).toLowerCase();
  const wanted = Value.toLowerCase();
  switch (Condition) {
    case 'Equals':
      return is === wanted;
    case 'NotEquals':
      return is !== wanted;
    case 'EqualsAny':
      // The choices are parted by bars: "high|main" accepts a file with "Main".
      return wanted.split('|').includes(is);
    case 'LessThanEqual':
      // Has to compare numbers, since as text "800" would come after "1080". What isn't a number
      // becomes NaN and fails.
      return Number(actual) <= Number(Value);
    case 'GreaterThanEqual':
      return Number(actual) >= Number(Value);
  }
}
