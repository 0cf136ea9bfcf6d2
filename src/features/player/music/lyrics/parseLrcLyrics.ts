import type { LyricLine, Words } from './Words';

const TAG = /^\[(?:ti|ar|al|au|by|re|ve|length|offset|la):.+\]$/;
const TIMED_LINE = /^\[(\d\d):(\d\d\.\d\d)\](.*)$/;
/** Some files also tell when each word is sung. */
const WORD_STAMP = /<\d\d:\d\d\.\d\d>/g;
/** A single one is more likely a note about the song than its words. */
const FEWEST_LINES = 2;

/** Reads an LRC file: facts about the song, then its lines. Nothing where the text is something else. */
export function parseLrcLyrics(text: string): Words | undefined {
  const lines = text.split(/[\r\n]+/).filter(Boolean);
  const firstTimed = lines.findIndex(line => !TAG.test(line));
  if (firstTimed < 0) return undefined;
  const words: LyricLine[] = [];
  for (const line of lines.slice(firstTimed)) {
    const [, minutes, seconds, sung] = TIMED_LINE.exec(line) ?? [];
    if (sung === undefined) return undefined;
    words.push({ seconds: Number(minutes) * 60 + Number(seconds), text: sung.replace(WORD_STAMP, '').trim() });
  }
  return words.length < FEWEST_LINES ? undefined : words;
}
