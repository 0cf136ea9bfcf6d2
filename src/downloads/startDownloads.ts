import { appLogger } from '../core/appLogger';
import { downloadNewsAtom, host, store } from '../core/host';
import { mediaServerAtom, streamHeadersAtom } from '../session/accounts';
import { onServerReachable } from '../session/onServerReachable';
import { currentUserAtom } from '../session/session';
import { sharePlaces } from './sharePlaces';

/** Downloads go on with whoever is signed in, and at once when the server is back. */
export async function startDownloads(): Promise<void> {
  store.sub(mediaServerAtom, signIn); // it is another one for another user or token
  onServerReachable(signIn);
  signIn();
  try {
    const listed = await host.listDownloads();
    store.set(downloadNewsAtom, news => new Map([...listed.map(each => [each.itemId, each] as const), ...news]));
    sharePlaces();
  } catch (error) {
    appLogger.error('No downloads could be listed', error);
  }
}

function signIn(): void {
  const [server, user] = [store.get(mediaServerAtom), store.get(currentUserAtom)];
  const headers = store.get(streamHeadersAtom);
  host
    .signInDownloads(server && user && { address: server.address, userId: user.id, headers })
    .catch(error => appLogger.error('Downloads do not go on', error));
}
