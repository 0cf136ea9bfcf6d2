const SHORTEST = 3;
/** In these scripts, one sign can be a word. */
const WORD_SIGNS = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Hangul}]/u;

/** Whether there is enough to look for, or to keep. */
export const isLongEnough = (words: string): boolean => words.trim().length >= SHORTEST || WORD_SIGNS.test(words);
