import type { SelectedWords } from './OpenReader';

/** What lies over the book. */
export type ReaderSheet =
  | { readonly kind: 'contents' | 'bookmarks' | 'notes' }
  | { readonly kind: 'search'; readonly words?: string }
  | { readonly kind: 'annotation'; readonly id: number }
  | { readonly kind: 'newNote'; readonly selection: SelectedWords };
