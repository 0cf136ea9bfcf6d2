import type { MediaStream } from '../models';

/** Nothing, where the server doesn't know it, as of all sounds. */
export function rangeName(range: MediaStream['videoRange'] | MediaStream['videoRangeType']): string | undefined {
  if (!range || range === 'unknown' || range === 'unknownDefaultOpenApi') return undefined;
  return range.replace(/^dovi/i, 'Dolby Vision').replace('With', ' + ').replace(/^hdr/i, 'HDR').replace('Plus', '+');
}
