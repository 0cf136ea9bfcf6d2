import { atom } from 'jotai';
import type { ApiClient } from '../../api/http/createApiClient';
import type { JellyseerrUser } from '../../api/seerr/models';
import { savedUsersAtom } from '../accounts';
import { savedServerAtom } from '../savedServerAtom';
import { userIdAtom } from '../session';

export interface Requests {
  readonly client: ApiClient;
  /** As the service knows who is signed in. */
  readonly user: JellyseerrUser;
}

const cookieAtom = atom(get => {
  const userId = get(userIdAtom);
  return get(savedUsersAtom).find(({ id }) => id === userId)?.jellyseerrCookie;
});

/** What is saved of the request service that the current user is linked with. */
export const savedLinkAtom = atom(get => {
  const [userId, address, cookie] = [get(userIdAtom), get(savedServerAtom)?.jellyseerrAddress, get(cookieAtom)];
  return address && cookie ? { address, cookie, owner: ownerOf(address, userId) } : undefined;
});

/** Who the session with a service belongs to. */
export const ownerOf = (address: string, userId?: string) => `${address} ${userId}`;

/** Whether the current user is linked with a request service, also while that is slow or away. */
export const hasRequestsLinkAtom = atom(get => get(savedLinkAtom) !== undefined);

/** The latest sign-in that has worked. By now another user may be there. */
export const signedInAtom = atom<Requests & { readonly owner: string; readonly cookie: string }>();

/** The request service of the current user. Absent where they aren't linked with one, and until it has answered. */
export const requestsAtom = atom((get): Requests | undefined => {
  const signedIn = get(signedInAtom);
  return signedIn && signedIn.owner === get(savedLinkAtom)?.owner ? signedIn : undefined;
});
