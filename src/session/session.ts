import { atom } from 'jotai';
import type { Session } from '../pages';

/** What decides which pages the user may see. */
export const sessionAtom = atom<Session>({
  hasServers: false,
  hasCurrentServer: false,
  isSignedIn: false,
  isOnboarded: false,
  mustSignInForDownloads: false,
});

export interface CurrentUser {
  /** As the media server knows them. */
  id: string;
  name: string;
  /** Absent for a user without a picture. */
  pictureUrl?: string;
  isAdministrator: boolean;
}
export const currentUserAtom = atom<CurrentUser>();

export const currentServerAtom = atom<{ name: string }>();

/** Whether the current server answers. One that is starting will in a moment. */
export type Reachability = 'unknown' | 'reachable' | 'starting' | 'unreachable';
export const serverStateAtom = atom<Reachability>('unknown');

export interface Library {
  id: string;
  name: string;
  /** What it holds, as the server calls it: "movies", "tvshows", … */
  collectionType?: string;
}
export const librariesAtom = atom<readonly Library[]>([]);
/** What was known before stays, also when newer ones can't be had. */
export const librariesStatusAtom = atom<'loading' | 'loaded' | 'failed'>('loading');
