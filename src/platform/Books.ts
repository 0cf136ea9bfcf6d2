import type { DownloadTrouble } from './Downloads';

/** The files of books, which lie on this device while they are read and for the next time. */
export interface BookCalls {
  /**
   * Fetches the book, unless it is here. Its files are served below "books/KEY/" from then on, where the key is the
   * page's choice. Fails with a `BookTrouble`.
   */
  openBook(key: string, source: BookSource): Promise<BookContent>;
  /** Also while it is being fetched. */
  closeBook(key: string): Promise<void>;
  /** What is kept of all books, without downloads. */
  measureBooks(): Promise<number>;
  /** A book that is open stays until it is closed. */
  forgetBooks(): Promise<void>;
}

export interface BookSource {
  itemId: string;
  /** Without anything that signs somebody in. */
  url: string;
  headers: Record<string, string>;
}

export interface BookContent {
  kind: 'epub' | 'pdf' | 'comic';
  /** As they stand in it; the pictures of a comic in the order of its pages. */
  files: BookFile[];
}

export interface BookFile {
  name: string;
  bytes: number;
}

export type BookTrouble =
  | DownloadTrouble
  /** No reader knows what the file is. */
  | 'unsupported'
  /** It isn't whole, or not what it claims to be. */
  | 'broken';
