import { host, shareNews, store } from '../../core/host';
import { sendRequest } from '../../core/sendRequest';
import { createServerManager } from './createServerManager';

export const {
  openSession,
  addServer,
  selectServer,
  renewServer,
  removeServer,
  storeSignIn,
  renewUser,
  selectUser,
  saveRequestsLink,
  saveTraktLink,
  savedServersAtom,
  savedUsersAtom,
  isSharedDeviceAtom,
  mediaServerAtom,
  socketAddressAtom,
  streamHeadersAtom,
  signOut,
} = createServerManager({
  host,
  store,
  sendRequest,
  shareAccounts: hear => shareNews('accounts', hear),
});
