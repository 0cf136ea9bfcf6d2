import { useCallback, useEffect, useRef, useState } from 'react';
import { appLogger } from '../../core/appLogger';
import { host, metReceiverAtom, store } from '../../core/host';
import type { Receiver } from '../../platform/Receivers';
import { isSameReceiver } from './isSameReceiver';

/** By the last search that has found any. Most are still there, and nobody has to wait for them. */
let known: readonly Receiver[] = [];

/** The receivers of the local network, as they answer. */
export function useReceivers() {
  const [receivers, setReceivers] = useState(known);
  const [state, setState] = useState<'searching' | 'done' | 'failed'>('searching');
  const endSearch = useRef(() => {});
  const search = useCallback(() => {
    endSearch.current();
    let found: readonly Receiver[] = [];
    const stopListening = store.sub(metReceiverAtom, () => {
      const met = store.get(metReceiverAtom)!;
      found = put(found, met);
      setReceivers(shown => put(shown, met));
    });
    let isWanted = true;
    endSearch.current = () => {
      isWanted = false;
      stopListening();
    };
    const end = (next: 'done' | 'failed') => {
      if (!isWanted) return;
      stopListening();
      if (found.length > 0) {
        known = found;
        setReceivers(found);
      }
      setState(next);
    };
    setState('searching');
    host.findReceivers().then(
      () => end('done'),
      error => {
        appLogger.warning('Receivers can not be looked for', error);
        end('failed');
      },
    );
  }, []);
  useEffect(() => {
    search();
    return () => endSearch.current();
  }, [search]);
  return { receivers, state, search };
}

/** In its place, if it has one: it may do something else by now. */
function put(receivers: readonly Receiver[], met: Receiver): readonly Receiver[] {
  const index = receivers.findIndex(each => isSameReceiver(each, met));
  return index < 0 ? [...receivers, met] : receivers.with(index, met);
}
