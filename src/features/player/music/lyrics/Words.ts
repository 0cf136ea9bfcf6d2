/** What is sung in a song, in the order in which it was written down. */
export type Words = readonly LyricLine[];

export interface LyricLine {
  /** From the start of the song. */
  readonly seconds: number;
  /** Empty while nobody sings. */
  readonly text: string;
}

/** Where no line has a time, nobody knows which one is sung. */
export const isTimed = (words: Words): boolean => words.some(({ seconds }) => seconds > 0);
