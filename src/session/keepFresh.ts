import type { LibraryUpdateInfo } from '../api/jellyfin/models';
import { appLogger } from '../core/appLogger';
import { countNews, onNews } from './events';

export interface Renewable {
  /** Reads again what is there. */
  renew(): Promise<void>;
  /** It takes many requests, or would be in another order: shown again, it stays as it is unless there was news. */
  isDear?: boolean;
}

/** How much news there was when each of them was last shown. */
const leftAt = new WeakMap<Renewable, number>();

/** Renews what is shown when the server has news of it, and what is shown again. Gives the way to stop, for when it hides. */
export function keepFresh(list: Renewable, isMine: (changes: LibraryUpdateInfo) => boolean): () => void {
  const renew = () => void list.renew().catch(error => appLogger.warning('A list may be old', error));
  const known = leftAt.get(list);
  if (known !== undefined && !(list.isDear && known === countNews())) renew();
  const stop = onNews(changes => (!changes || isMine(changes)) && renew());
  return () => {
    leftAt.set(list, countNews());
    stop();
  };
}
