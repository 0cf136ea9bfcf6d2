/** With their options, by the codecs that devices ask for. The first ones are preferred. */
export const VIDEO_ENCODERS: Record<string, string[]> = {
  h264: ['libx264', '-preset', 'superfast', '-profile:v', 'high'],
  mpeg4: ['mpeg4'],
  vp9: ['libvpx-vp9', '-deadline', 'realtime', '-cpu-used', '8', '-row-mt', '1'],
  hevc: ['libx265', '-preset', 'ultrafast'],
};

export const AUDIO_ENCODERS: Record<string, string> = {
  aac: 'aac',
  mp3: 'libmp3lame',
  opus: 'libopus',
  vorbis: 'libvorbis',
  ac3: 'ac3',
  eac3: 'eac3',
  flac: 'flac',
  alac: 'alac',
  mp2: 'mp2',
};
