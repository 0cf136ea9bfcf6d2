/** What people call a codec, where that isn't the servers' name in capitals. */
const NAMES: { [codec: string]: string } = {
  ac3: 'Dolby Digital',
  aac_latm: 'AAC',
  dca: 'DTS',
  dvb_subtitle: 'DVB',
  dvd_subtitle: 'DVD',
  dvdsub: 'DVD',
  eac3: 'Dolby Digital Plus',
  hdmv_pgs_subtitle: 'PGS',
  mjpeg: 'Motion JPEG',
  mov_text: 'Timed Text',
  mpeg1video: 'MPEG-1',
  mpeg2video: 'MPEG-2',
  mpeg4: 'MPEG-4',
  msmpeg4v3: 'DivX 3',
  opus: 'Opus',
  pgssub: 'PGS',
  subrip: 'SRT',
  theora: 'Theora',
  truehd: 'TrueHD',
  vc1: 'VC-1',
  vorbis: 'Vorbis',
  webvtt: 'WebVTT',
  wmav2: 'WMA',
  wmv3: 'WMV 9',
};

export const codecName = (codec: string): string =>
  NAMES[codec.toLowerCase()] ?? codec.replace(/^pcm_.*/i, 'PCM').toUpperCase();
