import { isFromElsewhere, isRefused } from '../../api/http/isRefused';
import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import { type Requests, requestsAtom, savedLinkAtom, signedInAtom } from './requestsAtom';

/** By the owner, so that nobody waits for the service of another. */
const opening = new Map<string, Promise<void>>();

/** Goes on with the saved session where the service hasn't answered yet. Gives nothing where it doesn't now either. */
export const reopenRequests = (): Promise<Requests | undefined> => wakeRequests().catch(() => store.get(requestsAtom));

/** The same for whoever waits for it: fails where the service is away. Gives nothing where the user has to sign in. */
export async function wakeRequests(): Promise<Requests | undefined> {
  const link = store.get(savedLinkAtom);
  const isOld = link && link.cookie !== store.get(signedInAtom)?.cookie; // as after a link made in another window
  if (isOld) store.set(signedInAtom, undefined);
  if (link && !store.get(requestsAtom)) {
    const opened = opening.get(link.owner) ?? open(link).finally(() => opening.delete(link.owner));
    opening.set(link.owner, opened);
    await opened;
  }
  return store.get(requestsAtom);
}

/** Follows a service that has moved, where a question has failed for that. */
export async function followRequests({ client }: Requests, error: unknown): Promise<Requests | undefined> {
  if (!isFromElsewhere(client, error)) return undefined;
  store.set(signedInAtom, undefined);
  return reopenRequests();
}

async function open(link: { address: string; cookie: string; owner: string }): Promise<void> {
  try {
    const { signInAgain } = await import('./linkRequests'); // with all records of the service
    await signInAgain(link);
  } catch (error) {
    appLogger.warning('The request service knows nobody', error);
    if (!isRefused(link, error)) throw error;
  }
}
