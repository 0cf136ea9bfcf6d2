/** What a machine may or may not play. `npm run clips` makes the files. */
export interface Clip {
  ending: string;
  /** Of its picture, which the ending doesn't tell. */
  codec?: string;
  address: string;
}

export const CLIPS: Record<'video' | 'audio', readonly Clip[]> = {
  video: [
    { ending: '.mov', codec: 'H.264', address: new URL('./clips/h264.mov', import.meta.url).href },
    { ending: '.avi', codec: 'MPEG-4', address: new URL('./clips/mpeg4.avi', import.meta.url).href },
    { ending: '.mp4', codec: 'H.265', address: new URL('./clips/h265.mp4', import.meta.url).href },
    { ending: '.mp4', codec: 'H.264', address: new URL('./clips/h264.mp4', import.meta.url).href },
    { ending: '.wmv', codec: 'WMV 8', address: new URL('./clips/wmv2.wmv', import.meta.url).href },
    { ending: '.mkv', codec: 'H.264', address: new URL('./clips/h264.mkv', import.meta.url).href },
    { ending: '.webm', codec: 'VP9', address: new URL('./clips/vp9.webm', import.meta.url).href },
    { ending: '.webm', codec: 'VP8', address: new URL('./clips/vp8.webm', import.meta.url).href },
    { ending: '.mp4', codec: 'AV1', address: new URL('./clips/av1.mp4', import.meta.url).href },
    { ending: '.webm', codec: 'AV1', address: new URL('./clips/av1.webm', import.meta.url).href },
    { ending: '.ogg', codec: 'Theora', address: new URL('./clips/theora.ogg', import.meta.url).href },
  ],
  audio: [
    { ending: '.mp3', address: new URL('./clips/sound.mp3', import.meta.url).href },
    { ending: '.wav', address: new URL('./clips/sound.wav', import.meta.url).href },
    { ending: '.ogg', address: new URL('./clips/sound.ogg', import.meta.url).href },
    { ending: '.flac', address: new URL('./clips/sound.flac', import.meta.url).href },
    { ending: '.aif', address: new URL('./clips/sound.aif', import.meta.url).href },
    { ending: '.ac3', address: new URL('./clips/sound.ac3', import.meta.url).href },
    { ending: '.m4a', address: new URL('./clips/sound.m4a', import.meta.url).href },
    { ending: '.aac', address: new URL('./clips/sound.aac', import.meta.url).href },
    { ending: '.m4r', address: new URL('./clips/sound.m4r', import.meta.url).href },
    { ending: '.opus', address: new URL('./clips/sound.opus', import.meta.url).href },
    { ending: '.wma', address: new URL('./clips/sound.wma', import.meta.url).href },
    { ending: '.alac', address: new URL('./clips/sound.alac', import.meta.url).href },
  ],
};
