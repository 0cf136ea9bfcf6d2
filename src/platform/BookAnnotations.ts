/** Bookmarks and notes in books. They stay on this device. */
export interface BookAnnotationCalls {
  loadBookAnnotations(bookId: string, userId: string): Promise<BookAnnotation[]>;
  addBookAnnotation(annotation: NewBookAnnotation): Promise<void>;
  deleteBookAnnotation(id: number): Promise<void>;
  /** All of the kind, in this book alone. */
  clearBookAnnotations(bookId: string, userId: string, type: BookAnnotationType): Promise<void>;
}

export type BookAnnotationType = 'bookmark' | 'note';

export interface NewBookAnnotation {
  readonly type: BookAnnotationType;
  /** The words, as the reader of EPUBs writes places, or the name of a page that is a picture. */
  readonly datasourceReference: string;
  readonly bookId: string;
  /** The `reference` of the book's server. */
  readonly serverId: string;
  readonly userId: string;
  readonly title: string;
  /** The marked words of a bookmark, and what the user has written in a note. */
  readonly content: string;
  /** The words that a note is about. */
  readonly htmlContent?: string;
  readonly highlightColorHex?: string;
  /** From 1. */
  readonly pageNumber: number;
  readonly createdAt: `${string}Z`;
}

export interface BookAnnotation extends NewBookAnnotation {
  readonly id: number;
}
