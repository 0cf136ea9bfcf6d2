/*
 * Describes what a player sends when it asks how to play an item; fields may be missing or null,
 * which `answerPlaybackInfo` treats alike.
 */
import type { DeviceProfile } from './DeviceProfile';

/** The body of a question about playback. */
export interface PlaybackRequest {
  MaxStreamingBitrate?: number | null;
  StartTimeTicks?: number | null;
  AudioStreamIndex?: number | null;
  SubtitleStreamIndex?: number | null;
  MaxAudioChannels?: number | null;
  MediaSourceId?: string | null;
  DeviceProfile?: DeviceProfile | null;
  EnableDirectPlay?: boolean | null;
  EnableDirectStream?: boolean | null;
  EnableTranscoding?: boolean | null;
}
