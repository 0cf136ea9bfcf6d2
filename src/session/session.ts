import { atom } from 'jotai';
import type { BaseItemDto } from '../api/jellyfin/models';
import type { Session } from '../pages';

/** What decides which pages the user may see. */
export const sessionAtom = atom<Session>({
  hasServers: false,
  hasCurrentServer: false,
  isSignedIn: false,
});

export interface CurrentUser {
  /** As the media server knows them. */
  id: string;
  name: string;
  /** Absent for a user without a picture. */
  pictureUrl?: string;
  isAdministrator: boolean;
  /** Absent as long as the server hasn't told. */
  mayDownload?: boolean;
  /**
   * Where the server keeps something from them, by age or tags, or lets them download nothing: their ids at all servers.
   * Absent for whoever uses the app alone: all downloads are their own.
   */
  limitedTo?: readonly string[];
  /** Whether an episode leads on to those after it. Absent as long as the server hasn't told. */
  wantsNextEpisode?: boolean;
}
export const currentUserAtom = atom<CurrentUser>();
/** Stays the same while their name, picture or rights change. */
export const userIdAtom = atom(get => get(currentUserAtom)?.id);

/** Grows with each answer that the server has refused to the user. */
export const refusalsAtom = atom(0);

/** The name of who was here until the server took their sign-in no more. Whoever signs in there next makes it good. */
export const endedUserAtom = atom<string>();

/** On the pages that lead to the sign-in. It is the language of whoever signs in there. */
export const wasLanguageChosenAtom = atom(false);

export const currentServerAtom = atom<{ name: string }>();

/** Whether the current server answers. One that is starting will in a moment, one that is failing only says that. */
export type Reachability = 'unknown' | 'reachable' | 'starting' | 'failing' | 'unreachable';
export const serverStateAtom = atom<Reachability>('unknown');
/** The address of the user's server while another one is there, as in another network. */
export const takenAddressAtom = atom<string>();
/** Grows each time that the server answers again, and when it has given no good answer though it is there. */
export const returnsAtom = atom(0);
/** Grows with each answer that the server has owed. */
export const missedAnswersAtom = atom(0);
/** The questions that the server has let wait for a while now. */
export const lateQuestionsAtom = atom<ReadonlySet<object>>(new Set<object>());
export const isServerSlowAtom = atom(get => get(lateQuestionsAtom).size > 0);

/** Its "collectionType" tells what it holds. */
export interface Library extends BaseItemDto {
  readonly id: string;
  readonly name: string;
}
export const librariesAtom = atom<readonly Library[]>([]);
/** What was known before stays, also when newer ones can't be had. */
export const librariesStatusAtom = atom<'loading' | 'loaded' | 'failed'>('loading');
