/** Fast ones before small ones: the pictures only move slowly. A key frame every four seconds. */
const KEY_FRAMES = ['-g', '96'];

export const VIDEO_CODECS = {
  h264: ['libx264', '-preset', 'ultrafast', '-crf', '26', ...KEY_FRAMES],
  hevc: ['libx265', '-preset', 'ultrafast', '-crf', '28', '-x265-params', 'log-level=error:pools=none', ...KEY_FRAMES],
  av1: ['libsvtav1', '-preset', '12', '-crf', '42', '-svtav1-params', 'lp=1', ...KEY_FRAMES],
  vp9: ['libvpx-vp9', '-deadline', 'realtime', '-cpu-used', '8', '-b:v', '0', '-crf', '38', ...KEY_FRAMES],
  mpeg2video: ['mpeg2video', '-q:v', '4', '-g', '24'],
};

export type VideoCodec = keyof typeof VIDEO_CODECS;
