import { useEffect, useEffectEvent } from 'react';
import type { LibraryUpdateInfo } from '../api/jellyfin/models';
import { appLogger } from '../core/appLogger';
import { countNews, onNews } from './events';

interface Renewable {
  /** Reads again what is there. */
  renew(): Promise<void>;
  /** It takes many requests, or would be in another order: shown again, it stays as it is unless there was news. */
  isDear?: boolean;
}

/** How much news there was when a page has last shown each of them. */
const leftAt = new WeakMap<Renewable, number>();

/**
 * Keeps what a page shows as the server has it: renewed when there is news, or only when it `isMine`, and when the page
 * is shown again.
 */
export function useRenewal(list: Renewable, isMine: (changes: LibraryUpdateInfo) => boolean = () => true): void {
  const isAboutList = useEffectEvent(isMine);
  useEffect(() => {
    const renew = () => void list.renew().catch(error => appLogger.warning('A list may be old', error));
    const known = leftAt.get(list);
    if (known !== undefined && !(list.isDear && known === countNews())) renew();
    const stop = onNews(changes => (!changes || isAboutList(changes)) && renew());
    return () => {
      leftAt.set(list, countNews());
      stop();
    };
  }, [list]);
}
