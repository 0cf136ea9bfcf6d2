import { createContext, useContext } from 'react';

/** The open pages. Places are written as locations, such as "/item/1". */
export interface PageStack {
  /**
   * Follows a link inside the app: home replaces all pages, everything else opens on top. A transparent page shows the
   * picture behind it.
   */
  navigateToRoute(location: string, isTransparent?: boolean): void;
  /** Puts a page on top; Back returns to the one that is open now. */
  push(location: string): void;
  /** Replaces all pages. One that is open already at its place stays as it is. */
  go(location: string): void;
  /** False on the first page, which has nothing below it. */
  back(): boolean;
  /** Whether the visible page is the one at this place. */
  isAt(location: string): boolean;
}

export const PageStackContext = createContext<PageStack | undefined>(undefined);
export const usePageStack = () => useContext(PageStackContext)!;
