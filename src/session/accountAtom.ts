import { atom } from 'jotai';
import { clientInfoAtom } from '../core/ClientInfo';
import { store } from '../core/host';
import type { Account } from './Account';
import { mediaServerAtom, streamHeadersAtom } from './accounts';
import { currentUserAtom } from './session';

/** Who is signed in. Server and user change together. */
export const accountAtom = atom((get): Account | undefined => {
  const [server, user] = [get(mediaServerAtom), get(currentUserAtom)];
  if (!server || !user) return undefined;
  const { id: userId, isAdministrator } = user;
  const deviceId = get(clientInfoAtom)?.deviceId ?? '';
  return { server, userId, isAdministrator, deviceId, streamHeaders: get(streamHeadersAtom) };
});

/** For pages that are open only while somebody is signed in. */
export function requireAccount(): Account {
  const account = store.get(accountAtom);
  if (!account) throw new Error('Nobody is signed in');
  return account;
}
