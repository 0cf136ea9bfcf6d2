import { ask } from '../../api/ask';
import { isFromElsewhere } from '../../api/http/isRefused';
import { createRequestsClient } from '../../api/seerr/createRequestsClient';
import { requestOperations } from '../../api/seerr/requestOperations';
import { store } from '../../core/host';
import { sendRequest } from '../../core/sendRequest';
import { requireAccount } from '../accountAtom';
import { saveRequestsLink } from '../accounts';
import { isSaferAddress } from '../accounts/accounts';
import { listServiceAddresses } from './listServiceAddresses';
import { ownerOf, savedLinkAtom, signedInAtom } from './requestsAtom';

export interface LinkValues {
  /** As it was typed. */
  url: string;
  /** Whose name and password these are: the media server's, or the service's own, whose names are e-mail addresses. */
  type: 'jellyfin' | 'local';
  username: string;
  email?: string;
  password: string;
}

/** There is none at the address. */
export class NoRequestService extends Error {
  override name = 'NoRequestService';
}

/** Links the current user with a request service. An attempt that fails leaves an earlier link as it was. */
export async function linkRequests(values: LinkValues, signal?: AbortSignal): Promise<void> {
  const { userId } = requireAccount();
  const address = await findService(listServiceAddresses(values.url), signal);
  const owner = ownerOf(address, userId);
  let cookie: string | undefined;
  const client = createRequestsClient({
    address,
    sendRequest,
    owner,
    onSignedIn: given => {
      cookie = given;
    },
  });
  await signIn();
  const user = await ask(client, requestOperations.getCurrentUser, {}, signal);
  signal?.throwIfAborted();
  if (!cookie || user?.id === undefined) throw new Error('The request service has signed nobody in');

  await saveRequestsLink(userId, { address, cookie });
  store.set(signedInAtom, { client, user, owner, cookie });

  function signIn() {
    const { type, username, email, password } = values;
    if (type === 'local') {
      return ask(client, requestOperations.signInLocally, { body: { email: username, password } }, signal);
    }
    const body = { username, password, email: email || username };
    return ask(client, requestOperations.signInWithMediaServer, { body }, signal);
  }
}

export async function unlinkRequests(): Promise<void> {
  await saveRequestsLink(requireAccount().userId, undefined);
  store.set(signedInAtom, undefined);
}

/** With the session of an earlier start. It goes along where the service is now at the safe address of its machine. */
export async function signInAgain({ address, cookie, owner }: { address: string; cookie: string; owner: string }) {
  const client = createRequestsClient({ address, sendRequest, cookie, owner });
  const isStillSaved = () => store.get(savedLinkAtom)?.cookie === cookie;
  try {
    const user = await ask(client, requestOperations.getCurrentUser);
    if (user?.id === undefined) throw new Error('The request service has signed nobody in');
    if (isStillSaved()) store.set(signedInAtom, { client, user, owner, cookie });
  } catch (error) {
    const movedTo = isFromElsewhere(client, error) ? await findAnswering(address) : undefined;
    if (!isSaferAddress(address, movedTo) || !isStillSaved()) throw error;
    await saveRequestsLink(requireAccount().userId, { address: movedTo!, cookie });
    await signInAgain(store.get(savedLinkAtom)!);
  }
}

/** The first address at which there is a request service. No other program gets to see the password. */
async function findService(addresses: string[], signal?: AbortSignal): Promise<string> {
  const answers = await Promise.allSettled(addresses.map(address => findAnswering(address, signal)));
  const found = answers.find(answer => answer.status === 'fulfilled' && answer.value !== undefined);
  if (found) return (found as PromiseFulfilledResult<string>).value;
  const cause = answers.find(({ status }) => status === 'rejected') as PromiseRejectedResult | undefined;
  throw new NoRequestService(`There is no request service at ${addresses.join(', ')}`, { cause: cause?.reason });
}

/** Where the service answers that an address leads to. Another machine, or a less safe way, gets no password. */
async function findAnswering(address: string, signal?: AbortSignal): Promise<string | undefined> {
  let answeredAt = address;
  const client = createRequestsClient({
    address,
    async sendRequest(request, signal) {
      const response = await sendRequest(request, signal);
      answeredAt = response.url.replace(/\/status$/, '');
      return response;
    },
  });
  const status = await ask(client, requestOperations.getStatus, {}, signal);
  const [typed, found] = [new URL(address), new URL(answeredAt)];
  const isLessSafe = typed.protocol === 'https:' && found.protocol !== 'https:';
  return status?.version && typed.hostname === found.hostname && !isLessSafe ? answeredAt : undefined;
}
