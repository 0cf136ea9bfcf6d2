import type { MediaStream } from '../models';

/** Each with the least width or height that it is called so for. */
const RESOLUTIONS = [
  ['1440', 2500, 1400],
  ['1080', 1800, 1000],
  ['720', 1200, 700],
  ['480', 700, 400],
] as const;

/** Such as "4K" or "1080i". */
export function resolutionLabel({ width, height, isInterlaced }: MediaStream): string | undefined {
  if (width === undefined || height === undefined) return undefined;
  if (width >= 3800 || height >= 2000) return '4K';
  const [lines] = RESOLUTIONS.find(([, leastWidth, leastHeight]) => width >= leastWidth || height >= leastHeight) ?? [];
  return lines && lines + (isInterlaced ? 'i' : 'p');
}
