import { isTimed, type Words } from './Words';

/** The index of the line that is sung. -1 before the first one, and for words without times. */
export function findSungLine(words: Words, seconds: number): number {
  if (!isTimed(words)) return -1;
  let sung = -1;
  for (const [index, line] of words.entries()) {
    if (line.seconds <= seconds && line.seconds >= (words[sung]?.seconds ?? 0)) sung = index;
  }
  return sung;
}
