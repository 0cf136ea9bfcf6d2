import { quoteForFilter } from '../library/video/quoteForFilter';
import { AUDIO_ENCODERS, VIDEO_ENCODERS } from './encoders';
import { type MediaSource, type MediaStream, nameInFile } from './MediaSource';
import type { EncodingPlan } from './planEncoding';

type Video = NonNullable<EncodingPlan['video']>;
type Audio = NonNullable<EncodingPlan['audio']>;

/** For ffmpeg, between its input and its output. */
export function listEncodingArguments({ source, video, audio }: EncodingPlan): string[] {
  return [
    ...(video ? listVideoArguments(source, video) : ['-vn']),
    ...(audio ? ['-map', `0:${nameInFile(source, audio.stream)}`, '-c:a', ...listAudioArguments(audio)] : []),
    ...['-sn', '-dn', '-map_metadata', '-1', '-map_chapters', '-1'],
  ];
}

function listVideoArguments(source: MediaSource, video: Video): string[] {
  const name = `0:${nameInFile(source, video.stream)}`;
  if (video.isCopied) return ['-map', name, '-c:v', 'copy'];
  const rate = video.bitrate ? ['-maxrate', `${video.bitrate}`, '-bufsize', `${video.bitrate * 2}`] : [];
  const filter = ['-filter_complex', `[${name}]${listFilters(source, video).join()}[picture]`, '-map', '[picture]'];
  return [...filter, '-fps_mode', 'vfr', '-c:v', ...VIDEO_ENCODERS[video.codec]!, ...rate];
}

function listAudioArguments({ stream, isCopied, codec, bitrate, channels }: Audio) {
  if (isCopied) return ['copy'];
  const most = codec === 'mp3' ? 2 : 8;
  const wanted = Math.min(channels ?? most, stream.Channels ?? 2, most);
  return [AUDIO_ENCODERS[codec]!, '-ac', `${wanted}`, ...(bitrate ? ['-b:a', `${Math.min(bitrate, 320_000)}`] : [])];
}

function listFilters(source: MediaSource, { stream, width, height, framerate, subtitle }: Video): string[] {
  const isText = subtitle?.IsTextSubtitleStream;
  const filters = [
    stream.IsInterlaced && 'yadif',
    subtitle && !isText && drawPictures(source, subtitle),
    // Codecs can't hold half a pixel of colour.
    `scale=${width}:${height}:force_divisible_by=2`,
    subtitle && isText && drawText(source, subtitle),
    framerate && framerate < (stream.AverageFrameRate ?? 0) && `fps=${framerate}`,
    'format=yuv420p',
  ];
  return filters.filter(filter => typeof filter === 'string');
}

function drawPictures(source: MediaSource, subtitle: MediaStream): string {
  return `null[film];[0:${nameInFile(source, subtitle)}][film]scale2ref[text][below];[below][text]overlay`;
}

function drawText(source: MediaSource, subtitle: MediaStream): string {
  const file = quoteForFilter(subtitle.Path ?? source.Path);
  return subtitle.IsExternal ? `subtitles=${file}` : `subtitles=${file}:si=${nameInFile(source, subtitle).slice(2)}`;
}
