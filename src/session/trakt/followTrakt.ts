import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import { onServerReachable } from '../onServerReachable';
import { traktLinkAtom } from './traktAtom';

/** Looks whether the account is still linked; and whoever comes back to the app may just have said yes to it elsewhere. */
export function followTrakt(): void {
  onServerReachable(() => void renew());
  window.addEventListener('focus', () => {
    const link = store.get(traktLinkAtom);
    if (link && link.name === undefined) void renew();
  });
}

async function renew(): Promise<void> {
  if (!store.get(traktLinkAtom)) return;
  try {
    const { renewTrakt } = await import('./linkTrakt'); // with all records of the backend
    await renewTrakt();
  } catch (error) {
    appLogger.warning('The Trakt account could not be kept', error);
  }
}
