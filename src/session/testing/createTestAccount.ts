import { createMediaServerClient } from '../../api/jellyfin/createMediaServerClient';
import type { SendRequest } from '../../platform/Requests';
import type { Account } from '../Account';

interface SignedIn {
  address: string;
  deviceId: string;
  token: string;
}

/** For tests: the account of somebody who has signed in at a sample server. */
export function createTestAccount({ address, deviceId, token }: SignedIn, sendRequest: SendRequest): Account {
  const server = createMediaServerClient({
    address,
    sendRequest,
    headers: { Authorization: `MediaBrowser DeviceId="${deviceId}", Token="${token}"` },
    owner: `${address} anna`,
    log: { debug() {}, warning() {} },
    onServerMissing() {},
    onSignedOut() {},
  });
  return { server, userId: '5be39e1a6d0c4b06a5f9b6a3a1f0c7d1', isAdministrator: true, deviceId, streamHeaders: {} };
}
