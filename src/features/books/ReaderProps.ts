import type { BookContent, BookPlace } from '../../platform/Books';

/** A book whose file is here. */
export interface Book extends BookContent {
  readonly itemId: string;
  readonly title: string;
  /** Its files stand below this address, which ends with "/". */
  readonly folder: string;
}

/** What a reader gets. It knows neither the server nor where the file comes from. */
export interface ReaderProps {
  readonly book: Book;
  /** Where it opens. Another one, later on, comes from another app of the user: the reader goes there. */
  readonly place: BookPlace;
  /** The user is here now. */
  turnTo(place: BookPlace): void;
  /** The book can't be read after all. */
  fail(error: unknown): void;
  close(): void;
}

export const addressOfFile = ({ folder }: Book, name: string): string =>
  folder + name.split('/').map(encodeURIComponent).join('/');
