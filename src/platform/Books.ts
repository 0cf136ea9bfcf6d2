import type { DownloadTrouble } from './Downloads';

/** The files of books, which stay on this device for the next time. */
export interface BookCalls {
  /**
   * Fetches the book, unless it is here. Its files are served below "books/KEY/" from then on, where the key is the
   * page's choice. Fails with a `BookTrouble`.
   */
  openBook(key: string, source: BookSource): Promise<BookContent>;
  /** The user reads on from there the next time. */
  keepBookPlace(key: string, place: BookPlace): Promise<void>;
  /** Also while it is being fetched. */
  closeBook(key: string): Promise<void>;
  /** The bytes of all books that were read, without downloads. */
  measureBooks(): Promise<number>;
  /** Removes them. Whoever reads one goes on, and where each was left stays known. */
  forgetBooks(): Promise<void>;
}

export interface BookSource {
  itemId: string;
  /** Whose place is kept. Empty where nobody is signed in. */
  userId: string;
  /** Without anything that signs somebody in. Absent where only a download can be read. */
  url?: string;
  headers: Record<string, string>;
}

export interface BookContent {
  kind: 'epub' | 'pdf' | 'comic';
  /** As they stand in it; the pictures of a comic in the order of its pages. */
  files: BookFile[];
  /** Where the user has left it on this device. */
  place?: BookPlace;
}

export interface BookFile {
  name: string;
  bytes: number;
}

export interface BookPlace {
  /** From 0 to 1, as the server keeps it. */
  progress: number;
  /** The exact words, for readers that know them. */
  location?: string;
  /** When the user was there, where the server could not be told. */
  untoldAtMs?: number;
  /** The same, where it could. */
  toldAtMs?: number;
}

export type BookTrouble =
  | DownloadTrouble
  /** No reader knows what the file is. */
  | 'unsupported'
  /** Only the shop's own reader can open it. */
  | 'encrypted'
  /** It isn't whole, or not what it claims to be. */
  | 'broken'
  /** There is nothing in it that a reader could show. */
  | 'empty';
