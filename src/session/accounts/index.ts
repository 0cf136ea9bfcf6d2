import { host, shareNews, store } from '../../core/host';
import { preferencesAtom } from '../../core/Preferences';
import { sendRequest } from '../../core/sendRequest';
import type { SavedAccounts } from '../../platform/Accounts';
import { createLibraries } from './createLibraries';
import { createServerManager } from './createServerManager';
import { followUser } from './followUser';

const manager = createServerManager({
  host,
  store,
  sendRequest,
  shareAccounts: hear => shareNews('accounts', hear),
});

export const {
  addServer,
  selectServer,
  renewServer,
  removeServer,
  storeSignIn,
  selectUser,
  savedServersAtom,
  savedUsersAtom,
  mediaServerAtom,
  socketAddressAtom,
  streamHeadersAtom,
} = manager;

const { followLibraries, renewLibraries } = createLibraries({ store, mediaServerAtom });

export { renewLibraries };

/** Fills the session from what is saved. The first page needs no more, so it never waits for a server. */
export async function openSession(saved: SavedAccounts): Promise<void> {
  await manager.openSession(saved);
  followUser({ store, preferences: await store.get(preferencesAtom), mediaServerAtom });
  followLibraries();
}
