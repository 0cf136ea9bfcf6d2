import type { MediaStream } from '../models';
import { codecName } from './codecName';

/** The server's title of a track, with its codec as people call it: "1080p MPEG-2", not "1080p MPEG2VIDEO". */
export function trackTitle({ displayTitle, codec }: MediaStream): string | undefined {
  if (!codec || !displayTitle) return displayTitle;
  return displayTitle
    .split(/(\s+)/)
    .map(word => (word.toLowerCase() === codec.toLowerCase() ? codecName(codec) : word))
    .join('');
}
