import { useEffect, useMemo, useRef } from 'react';
import { LoadedValue } from '../../ui/common/LoadedValue';
import { onLibraryChanged, onReturn } from '../items/userData';

/** What a page lists of its item. Titles come and go meanwhile, here and elsewhere, and the list goes with them. */
export function useLiveValue<T>(itemId: string, load: (itemId: string, signal: AbortSignal) => Promise<T>) {
  const loaded = useMemo(() => new LoadedValue(signal => load(itemId, signal)), [itemId, load]);
  const wasHidden = useRef(false);
  useEffect(() => {
    const renew = () => void loaded.renew();
    if (wasHidden.current) renew();
    // Being subscribed, it is asked for at once and not only when the item has come.
    const stops = [loaded.subscribe(() => {}), onReturn(renew), onLibraryChanged(renew)];
    return () => {
      wasHidden.current = true;
      for (const stop of stops) stop();
    };
  }, [loaded]);
  return loaded;
}
