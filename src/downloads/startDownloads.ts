import { appLogger } from '../core/appLogger';
import { host, store } from '../core/host';
import { accountAtom } from '../session/accountAtom';
import { onServerReachable } from '../session/onServerReachable';
import { listDownloads } from './listDownloads';
import { tellTroubles } from './tellTroubles';

/** Downloads go on with whoever is signed in, and at once when the server is back. */
export async function startDownloads(): Promise<void> {
  store.sub(accountAtom, signIn);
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
  const account = store.get(accountAtom);
  host
    .signInDownloads(
      account && { address: account.server.address, userId: account.userId, headers: account.streamHeaders },
    )
    .catch(error => appLogger.error('Downloads do not go on', error));
}
