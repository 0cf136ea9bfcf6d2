import { host, store } from '../../../app/host';
import { sendRequest } from '../../../app/sendRequest';
import { createServerManager } from './createServerManager';

/** @public */
export const {
  loadSession,
  addServer,
  selectServer,
  removeServer,
  storeSignIn,
  selectUser,
  signOut,
  savedServersAtom,
  savedUsersAtom,
  mediaServerAtom,
} = createServerManager({ host, store, sendRequest });
