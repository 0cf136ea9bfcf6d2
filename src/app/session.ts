import { atom } from 'jotai';
import type { Session } from './pages';

/** What decides which pages the user may see. */
export const sessionAtom = atom<Session>({
  hasServers: false,
  hasCurrentServer: false,
  isSignedIn: false,
  isOnboarded: false,
  mustSignInForDownloads: false,
});
