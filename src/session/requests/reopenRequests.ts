import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import { type Requests, requestsAtom, savedLinkAtom } from './requestsAtom';

/** By the owner, so that nobody waits for the service of another. */
const opening = new Map<string, Promise<void>>();

/** Goes on with the saved session where the service hasn't answered yet. Gives nothing where it doesn't now either. */
export async function reopenRequests(): Promise<Requests | undefined> {
  const link = store.get(savedLinkAtom);
  if (link && !store.get(requestsAtom)) {
    const opened = opening.get(link.owner) ?? open(link).finally(() => opening.delete(link.owner));
    opening.set(link.owner, opened);
    await opened;
  }
  return store.get(requestsAtom);
}

async function open(link: { address: string; cookie: string; owner: string }): Promise<void> {
  try {
    const { signInAgain } = await import('./linkRequests'); // with all records of the service
    await signInAgain(link);
  } catch (error) {
    appLogger.warning('The request service knows nobody', error);
  }
}
