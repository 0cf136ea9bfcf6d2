import type { SendRequest } from '../../platform/Requests';
import { addHeaders } from '../http/addHeaders';
import { type ApiClient, createApiClient } from '../http/createApiClient';
import { storeAnswers } from '../http/storeAnswers';

interface BackendClientOptions {
  address: string;
  sendRequest: SendRequest;
  /** Signs every request in. Absent: nobody is signed in yet. */
  token?: string;
  /** The user that stored answers belong to. Absent: none are stored. */
  owner?: string;
}

/** Tell the backend who asks. */
export const signInHeaders = (token: string) => ({ Authorization: `Bearer ${token}` });

/** A client for the backend of this app's maker. Each user has their own. */
export function createBackendClient({ address, sendRequest, token, owner }: BackendClientOptions): ApiClient {
  return createApiClient({
    address,
    sendRequest,
    connectTimeoutMs: 20_000,
    readTimeoutMs: 60_000,
    hooks: [addHeaders(token ? signInHeaders(token) : {}), ...(owner ? [storeAnswers(owner)] : [])],
  });
}
