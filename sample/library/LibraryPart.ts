import type { Item, ItemExtras } from '../catalogue/Library';

/** Titles that are ready to be shown. People, genres and studios follow from them. */
export interface LibraryPart {
  items: Item[];
  artists?: Item[];
  extras?: Record<string, ItemExtras>;
}

export type AddPart = (part: LibraryPart) => void;
