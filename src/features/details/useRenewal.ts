import { useEffect, useRef } from 'react';
import { appLogger } from '../../core/appLogger';
import { onLibraryChanged, onReturn } from '../../session/userData';

/** Titles come and go, here and elsewhere, and what a page lists goes with them, also when it is shown again. */
export function useRenewal(list: { renew(): Promise<void> }): void {
  const wasHidden = useRef(false);
  useEffect(() => {
    const renew = () => void list.renew().catch(error => appLogger.warning('A list may be old', error));
    if (wasHidden.current) renew();
    const stops = [onReturn(renew), onLibraryChanged(renew)];
    return () => {
      wasHidden.current = true;
      for (const stop of stops) stop();
    };
  }, [list]);
}
