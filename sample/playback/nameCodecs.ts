import type { EncodingPlan } from './planEncoding';

const AUDIO: Record<string, string> = {
  aac: 'mp4a.40.2',
  ac3: 'ac-3',
  alac: 'alac',
  eac3: 'ec-3',
  flac: 'fLaC',
  mp3: 'mp4a.40.34',
  opus: 'Opus',
};
const H264_PROFILES: Record<string, string> = { baseline: '42E0', 'constrained baseline': '42E0', main: '4D40' };

/** As players want them named in a playlist: "avc1.64001F,mp4a.40.2". Nothing when one has no such name. */
export function nameCodecs({ video, audio }: EncodingPlan): string | undefined {
  const names = [video && nameVideo(video), audio && AUDIO[audio.codec]].filter(name => name !== undefined);
  return names.length === Number(!!video) + Number(!!audio) ? names.join() : undefined;
}

function nameVideo({ codec, isCopied, stream }: NonNullable<EncodingPlan['video']>): string | undefined {
  if (codec === 'hevc') return `hvc1.${stream.BitDepth === 10 ? 2 : 1}.4.L${stream.Level ?? 120}.B0`;
  if (codec !== 'h264') return undefined;
  const profile = (isCopied && H264_PROFILES[stream.Profile?.toLowerCase() ?? '']) || '6400';
  const level = isCopied ? (stream.Level ?? 41) : 41;
  return `avc1.${profile}${level.toString(16).padStart(2, '0').toUpperCase()}`;
}
