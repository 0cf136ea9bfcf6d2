import { Refusal } from '../server/Refusal';
import { PROPERTY_NAMES } from './conditions';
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

/** The words that the real server knows in a device profile. One that it doesn't know makes it refuse the question. */
const WORDS: Record<string, string[]> = {
  Condition: ['Equals', 'NotEquals', 'LessThanEqual', 'GreaterThanEqual', 'EqualsAny'],
  Context: ['Streaming', 'Static'],
  Method: ['Encode', 'Embed', 'External', 'Hls', 'Drop'],
  Property: PROPERTY_NAMES,
  Protocol: ['http', 'hls'],
  TranscodeSeekInfo: ['Auto', 'Bytes'],
  Type: ['Audio', 'Video', 'Photo', 'Subtitle', 'Lyric', 'VideoAudio'],
};
const NUMBERS =
  /^(Max(Streaming|Static).*|MusicStreaming.*|StartTimeTicks|(Audio|Subtitle)StreamIndex|(Min|Segment)(Segments|Length))$/;

export function readPlaybackRequest(body: unknown): PlaybackRequest {
  check(body ?? {}, '$');
  return (body ?? {}) as PlaybackRequest;
}

function check(value: unknown, path: string): void {
  if (typeof value !== 'object' || value === null) return;
  for (const [key, entry] of Object.entries(value)) {
    const isWrong =
      (WORDS[key] && !WORDS[key].includes(entry)) || (NUMBERS.test(key) && entry !== null && !Number.isInteger(entry));
    const place = Array.isArray(value) ? `${path}[${key}]` : `${path}.${key}`;
    if (isWrong) throw Refusal.problem(400, { [place]: ['The JSON value could not be converted.'] });
    check(entry, place);
  }
}
