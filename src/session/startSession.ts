import { store, windowNumber } from '../core/host';
import type { Preferences } from '../core/Preferences';
import type { SavedAccounts } from '../platform/Accounts';
import { isServerAwayAtom } from '../ui/cards/isServerAwayAtom';
import { pictureTriesAtom } from '../ui/cards/pictureTriesAtom';
import { accountAtom } from './accountAtom';
import { isSharedDeviceAtom, openSession, renewUser } from './accounts';
import { followUser } from './accounts/followUser';
import { startWatch } from './connect';
import { onNews, onServerMessage, startEvents, tellNews } from './events';
import { startLibraries } from './libraries';
import { onServerReachable } from './onServerReachable';
import { reopenRequests } from './requests/reopenRequests';
import { serverStateAtom } from './session';
import { startTaskProgress } from './taskProgress';
import { followTrakt } from './trakt/followTrakt';
import { startUserData } from './userData';

/** Opens what is saved, and from then on follows the server and whoever is signed in. Nobody waits for a server. */
export function startSession(saved: SavedAccounts, preferences: Preferences): void {
  openSession(saved, preferences);
  followUser({
    store,
    preferences,
    accountAtom,
    isSharedDeviceAtom,
    renewUser,
    onServerMessage,
    onNewRights: tellNews,
  });
  startLibraries();
  startUserData();
  startTaskProgress();
  store.sub(serverStateAtom, () => {
    const state = store.get(serverStateAtom);
    store.set(isServerAwayAtom, state === 'unreachable' || state === 'starting');
  });
  startWatch();
  startEvents();
  onNews(changes => {
    if (!changes) store.set(pictureTriesAtom, tries => tries + 1);
  });
  if (windowNumber > 0) return; // the others only play
  onServerReachable(() => void reopenRequests());
  followTrakt();
}
