import { type DependencyList, useEffect } from 'react';

/**
 * Runs the callback once the view stands and all work under way is done, and again when a key changes. It doesn't run
 * for a view that is gone by then.
 */
export function usePostFrameEffect(callback: () => void, keys: DependencyList): void {
  useEffect(() => {
    let isShown = true;
    queueMicrotask(() => isShown && callback());
    return () => {
      isShown = false;
    };
  }, keys);
}
