import { signInHeaders } from '../../api/backend/createBackendClient';
import { appLogger } from '../../core/appLogger';
import { host, store } from '../../core/host';
import { onServerReachable } from '../onServerReachable';
import { traktLinkAtom } from './traktAtom';

/** Looks whether the account is still linked; and whoever comes back to the app may just have said yes to it elsewhere. */
export function followTrakt(): void {
  store.sub(traktLinkAtom, signInForPictures);
  if (store.get(traktLinkAtom)) signInForPictures();
  onServerReachable(() => void renew());
  window.addEventListener('focus', () => {
    const link = store.get(traktLinkAtom);
    if (link && link.name === undefined) void renew();
  });
}

/** The backend has pictures of titles that no library has. */
function signInForPictures(): void {
  const { address, token } = store.get(traktLinkAtom) ?? {};
  const signIn = address && token ? { address, headers: signInHeaders(token) } : undefined;
  host.signInForPictures(signIn).catch(error => appLogger.warning('There may be no pictures of titles', error));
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
