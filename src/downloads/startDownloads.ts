import { atom } from 'jotai';
import { selectAtom } from 'jotai/utils';
import { appLogger } from '../core/appLogger';
import { host, store } from '../core/host';
import { accountAtom } from '../session/accountAtom';
import { onServerReachable } from '../session/onServerReachable';
import { currentUserAtom } from '../session/session';
import { listDownloads } from './listDownloads';
import { tellTroubles } from './tellTroubles';

const limitedToAtom = selectAtom(
  currentUserAtom,
  user => user?.limitedTo,
  (a, b) => String(a) === String(b),
);
const signInAtom = atom(get => {
  const [account, limitedTo] = [get(accountAtom), get(limitedToAtom)];
  if (!account) return undefined;
  return { address: account.server.address, userId: account.userId, headers: account.streamHeaders, limitedTo };
});

/** Downloads go on with whoever is signed in, and at once when the server is back. */
export async function startDownloads(): Promise<void> {
  store.sub(signInAtom, signIn);
  onServerReachable(signIn);
  signIn();
  await listDownloads().catch(error => appLogger.error('No downloads could be listed', error));
  tellTroubles();
  requestIdleCallback(() => {
    void import('./followPlaces').then(({ followPlaces }) => followPlaces());
    void import('./showDownloadNotices').then(({ showDownloadNotices }) => showDownloadNotices());
  });
}

function signIn(): void {
  host.signInDownloads(store.get(signInAtom)).catch(error => appLogger.error('Downloads do not go on', error));
}
