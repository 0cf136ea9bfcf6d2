import { store } from '../core/host';
import { mediaServerAtom } from './accounts';
import { currentUserAtom } from './session';

/** The current server and how it knows the user. Pages that ask it are only open while somebody is signed in. */
export function requireServer() {
  const [server, user] = [store.get(mediaServerAtom), store.get(currentUserAtom)];
  if (!server || !user) throw new Error('Nobody is signed in');
  return { server, userId: user.id };
}
