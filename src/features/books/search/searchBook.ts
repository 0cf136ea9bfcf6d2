import { appLogger } from '../../../core/appLogger';
import { writeLocation } from '../epub/bookLocation';
import { findWords } from '../epub/findWords';
import type { OpenReader } from '../reader/OpenReader';
import { readAround } from './readAround';

export interface FoundWords {
  readonly page: number;
  readonly location: string;
  readonly words: string;
  readonly before: string;
  readonly after: string;
}

type SearchedBook = Pick<OpenReader, 'pageCount' | 'readChapter'>;

/** Finds the words from the first chapter to the last, and no further than somebody wants to know. */
export async function* searchBook({ pageCount, readChapter }: SearchedBook, words: string): AsyncGenerator<FoundWords> {
  if (!readChapter) throw new Error('There are no words in this book');
  for (let page = 1; page <= pageCount; page++) {
    const chapter = await readChapter(page).catch(error => {
      appLogger.warning(`Chapter ${page} was not searched`, error); // the others can be read all the same
    });
    if (!chapter) continue;
    for (const range of findWords(chapter, words)) {
      yield { page, location: writeLocation(page, range), words: range.toString(), ...readAround(range) };
    }
  }
}
