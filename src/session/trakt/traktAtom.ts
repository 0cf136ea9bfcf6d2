import { atom } from 'jotai';
import { createBackendClient } from '../../api/backend/createBackendClient';
import type { ApiClient } from '../../api/http/createApiClient';
import { clientInfoAtom } from '../../core/ClientInfo';
import { sendRequest } from '../../core/sendRequest';
import { savedUsersAtom } from '../accounts';
import { userIdAtom } from '../session';

export interface Trakt {
  /** Knows the user's Trakt account. */
  readonly client: ApiClient;
  /** What the account is called. */
  readonly name: string;
}

/** What is kept of the current user's Trakt account, or of the question whether the app may read it. */
export interface TraktLink {
  /** Of the backend. No other may see the token. */
  readonly address: string;
  /** Of the app's own making: the backend reads the account for whoever has it. */
  readonly token: string;
  /** Absent until the user has said yes. It may be empty. */
  readonly name?: string;
  /** Comes back with the answer that a browser brings. An answer without it was asked for by somebody else. */
  readonly secret?: string;
  /** The page that the user asked from. */
  readonly destination?: string;
  /** Where the user answers on another device. */
  readonly deviceCode?: string;
}

const savedAtom = atom(get => {
  const userId = get(userIdAtom);
  return get(savedUsersAtom).find(({ id }) => id === userId)?.traktRefreshToken;
});

export const traktLinkAtom = atom((get): TraktLink | undefined => {
  const link: TraktLink | undefined = readLink(get(savedAtom));
  return link && link.address === get(clientInfoAtom)?.backendAddress ? link : undefined;
});

const tokenAtom = atom(get => get(traktLinkAtom)?.token);

/** Stays the same while the name changes, so that nobody asks anew for it. */
export const traktClientAtom = atom(get => {
  const [token, address, owner] = [get(tokenAtom), get(clientInfoAtom)?.backendAddress, get(userIdAtom)];
  return token && address ? createBackendClient({ address, sendRequest, token, owner }) : undefined;
});

const nameAtom = atom(get => get(traktLinkAtom)?.name);

/** The current user's Trakt account. Absent where none is linked. */
export const traktAtom = atom((get): Trakt | undefined => {
  const [client, name] = [get(traktClientAtom), get(nameAtom)];
  return client && name !== undefined ? { client, name } : undefined;
});

function readLink(saved: string | null | undefined): TraktLink | undefined {
  try {
    return saved ? JSON.parse(saved) : undefined;
  } catch {
    return undefined; // what older versions kept there signs nobody in
  }
}
