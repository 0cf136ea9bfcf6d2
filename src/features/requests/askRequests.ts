import { ask } from '../../api/ask';
import { statusOf } from '../../api/http/statusOf';
import { requestOperations } from '../../api/seerr/requestOperations';
import { reopenRequests } from '../../session/requests/reopenRequests';
import type { Requests } from '../../session/requests/requestsAtom';
import { openRequestsLink } from './link/openRequestsLink';

/** Works with the request service. A user whom it has signed out meanwhile can link it again, and the work goes on. */
export async function askRequests<Result>(work: (requests: Requests) => Promise<Result>): Promise<Result> {
  const requests = await reopenRequests();
  if (!requests) throw new Error('No request service is linked');
  try {
    return await work(requests);
  } catch (error) {
    const isSignedOut = isRefusal(error) && (await hasEnded(requests));
    if (!isSignedOut || !(await openRequestsLink())) throw error;
    return work((await reopenRequests()) ?? requests);
  }
}

/** The service refuses in the same way what this user has no right to. */
const hasEnded = ({ client }: Requests): Promise<boolean> =>
  ask(client, requestOperations.getCurrentUser).then(() => false, isRefusal);

const isRefusal = (error: unknown): boolean => [401, 403].includes(statusOf(error));
