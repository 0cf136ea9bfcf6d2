import { useInsertionEffect } from 'react';

/**
 * Tells all style sheets what stands over or beside the pages. `:has()` could find it too, but then the browser works out
 * the style of every page again whenever anything in it comes or goes.
 */
export function useRootMark(mark: 'film' | 'song', value: string | undefined): void {
  // Before anything is measured, so that the pages are laid out once.
  useInsertionEffect(() => {
    if (value === undefined) return;
    const { dataset } = document.documentElement;
    dataset[mark] = value;
    return () => {
      if (dataset[mark] === value) delete dataset[mark]; // else another view has put its own there
    };
  }, [mark, value]);
}
