import { ask } from '../../api/ask';
import { isRefused } from '../../api/http/isRefused';
import { requestOperations } from '../../api/seerr/requestOperations';
import { followRequests, reopenRequests } from '../../session/requests/reopenRequests';
import type { Requests } from '../../session/requests/requestsAtom';
import { openRequestsLink } from './link/openRequestsLink';

/** Works with the request service. A user whom it has signed out meanwhile can link it again, and the work goes on. */
export async function askRequests<Result>(work: (requests: Requests) => Promise<Result>): Promise<Result> {
  const requests = await reopenRequests();
  if (!requests) throw new Error('No request service is linked');
  try {
    return await work(requests);
  } catch (error) {
    const moved = await followRequests(requests, error);
    if (moved) return work(moved);
    const isSignedOut = isRefused(requests.client, error) && (await hasEnded(requests));
    if (!isSignedOut || !(await openRequestsLink())) throw error;
    return work((await reopenRequests()) ?? requests);
  }
}

/** The service refuses in the same way what this user has no right to. */
const hasEnded = ({ client }: Requests): Promise<boolean> =>
  ask(client, requestOperations.getCurrentUser).then(
    () => false,
    error => isRefused(client, error),
  );
