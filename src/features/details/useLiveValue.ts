import { useEffect, useMemo } from 'react';
import { LoadedValue } from '../../core/LoadedValue';
import { useRenewal } from '../../session/useRenewal';

/** What a page lists of its item, for as long as the page is there. */
export function useLiveValue<T>(itemId: string, load: (itemId: string, signal: AbortSignal) => Promise<T>) {
  const loaded = useMemo(() => new LoadedValue(signal => load(itemId, signal)), [itemId, load]);
  useRenewal(loaded);
  // Being subscribed, it is asked for at once and not only when the item has come.
  useEffect(() => loaded.subscribe(() => {}), [loaded]);
  return loaded;
}
