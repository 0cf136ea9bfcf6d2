import type { LibraryUpdateInfo } from '../api/jellyfin/models';
import { appLogger } from '../core/appLogger';
import { countChanges, countNews, onNews } from './events';

export interface Renewable {
  /** Reads again what is there. */
  renew(): Promise<void>;
  /** It takes many requests, or would be in another order: shown again, it stays as it is where only marks have changed. */
  isDear?: boolean;
  getState?(): { readonly status: string };
}

/** How much had changed on the server when each of them was last shown. */
const leftAt = new WeakMap<Renewable, number>();

/**
 * Renews what is shown when the server has news of it, and what is shown again after a change. Gives the way to stop, for
 * when it hides.
 */
export function keepFresh(list: Renewable, isMine: (changes: LibraryUpdateInfo) => boolean): () => void {
  const renew = () => void list.renew().catch(error => appLogger.warning('A list may be old', error));
  const count = () => (list.isDear ? countNews() : countChanges());
  const isOld = leftAt.has(list) && leftAt.get(list) !== count();
  if (isOld || list.getState?.().status === 'failed') renew();
  const stop = onNews(changes => (!changes || isMine(changes)) && renew());
  return () => {
    leftAt.set(list, count());
    stop();
  };
}
