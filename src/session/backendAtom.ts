import { atom } from 'jotai';
import { createBackendClient } from '../api/backend/createBackendClient';
import { clientInfoAtom } from '../core/ClientInfo';
import { sendRequest } from '../core/sendRequest';
import { userIdAtom } from './session';

/** The backend of this app's maker. Absent where none is set. */
export const backendAtom = atom(get => {
  const address = get(clientInfoAtom)?.backendAddress;
  return address ? createBackendClient({ address, sendRequest, owner: get(userIdAtom) }) : undefined;
});
