import type { DeviceProfile, SubtitleProfile } from './DeviceProfile';
import type { MediaSource, MediaStream } from './MediaSource';

export interface SubtitleDelivery {
  method: SubtitleProfile['Method'];
  format: string;
}

/** The same text under several names. */
const SAME_FORMATS: Record<string, string> = { subrip: 'srt', webvtt: 'vtt', ssa: 'ass', hdmv_pgs_subtitle: 'pgssub' };

/**
 * How each track reaches the player: inside the file, as a file of its own, or drawn into the picture ("Encode"), which
 * is what remains when the device names no way for it.
 */
export function planSubtitles(
  source: MediaSource,
  { SubtitleProfiles = [] }: DeviceProfile,
  way: 'direct' | 'http' | 'hls',
): Map<number, SubtitleDelivery> {
  const tracks = source.MediaStreams.filter(({ Type }) => Type === 'Subtitle');
  return new Map(tracks.map(track => [track.Index, planTrack(track)]));

  function planTrack(track: MediaStream): SubtitleDelivery {
    const codec = track.Codec ?? '';
    const inFile =
      way === 'direct' && !track.IsExternal ? SubtitleProfiles.filter(({ Method }) => Method === 'Embed') : [];
    const apart = track.IsTextSubtitleStream ? SubtitleProfiles.filter(({ Method }) => Method === 'External') : [];
    const found =
      [...inFile, ...apart].find(({ Format }) => nameFormat(Format) === nameFormat(codec)) ??
      apart.find(({ Format }) => isPlain(codec) && isPlain(Format));
    return found ? { method: found.Method, format: found.Format! } : { method: 'Encode', format: codec };
  }
}

/** Styled text loses too much on the way to another format. */
function isPlain(format: string | null | undefined): boolean {
  return nameFormat(format) !== 'ass';
}

export function nameFormat(name: string | null | undefined): string {
  const lower = name?.toLowerCase() ?? '';
  return SAME_FORMATS[lower] ?? lower;
}
