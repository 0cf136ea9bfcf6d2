/** A place in a book. Pages count from 1. A page of an EPUB is a chapter, however long it is. */
export interface ReaderPlace {
  readonly page: number;
  /** The exact words, as `writeLocation` has them. */
  readonly location?: string;
  /** Where a link or an entry of the contents leads: an address in the book, with its "#". */
  readonly url?: string;
  /** The words stay marked until the user has seen them. */
  readonly isFound?: boolean;
}

export interface ContentsLine {
  readonly title: string;
  readonly place: ReaderPlace;
  readonly children: readonly ContentsLine[];
}

export interface SelectedWords extends ReaderPlace {
  readonly text: string;
  readonly location: string;
  /** Where they stand in the window. */
  readonly box: { readonly top: number; readonly bottom: number; readonly left: number; readonly right: number };
}

/** What bars, sheets and menus know of the book that is open, and do with it. */
export interface OpenReader {
  readonly bookId: string;
  readonly title: string;
  readonly page: number;
  readonly pageCount: number;
  readonly contents: readonly ContentsLine[];
  readonly selection?: SelectedWords;
  clearSelection(): void;
  goTo(place: ReaderPlace): void;
  /** To where the user was before a link or a search. False where they have read on since. */
  comeBack?(): boolean;
  /** Whether a place of the current page comes only later in it. No page but a chapter is long enough. */
  isAhead?(place: ReaderPlace): boolean;
  /** A chapter's document, without showing it. Only a book of words has any: then they can be searched and noted, too. */
  readChapter?(page: number): Promise<Document>;
}
