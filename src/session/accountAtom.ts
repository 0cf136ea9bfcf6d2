import { atom } from 'jotai';
import { clientInfoAtom } from '../core/ClientInfo';
import { store } from '../core/host';
import type { Account } from './Account';
import { mediaServerAtom, streamHeadersAtom } from './accounts';
import { currentUserAtom, userIdAtom } from './session';

/** Who is signed in. Server and user change together; a new name, picture or right makes nobody another user. */
export const accountAtom = atom((get): Account | undefined => {
  const [server, userId] = [get(mediaServerAtom), get(userIdAtom)];
  if (!server || !userId) return undefined;
  const deviceId = get(clientInfoAtom)?.deviceId ?? '';
  const streamHeaders = get(streamHeadersAtom);
  return {
    server,
    userId,
    deviceId,
    streamHeaders,
    get isAdministrator() {
      return store.get(currentUserAtom)?.isAdministrator ?? false;
    },
    get wantsNextEpisode() {
      return store.get(currentUserAtom)?.wantsNextEpisode;
    },
  };
});

/** For pages that are open only while somebody is signed in. */
export function requireAccount(): Account {
  const account = store.get(accountAtom);
  if (!account) throw new Error('Nobody is signed in');
  return account;
}
