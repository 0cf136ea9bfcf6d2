import { ApiError } from '../../api/http/ApiError';
import { statusOf } from '../../api/http/statusOf';

/** With these the server itself says that somebody may not have it, or that it is gone. */
const SERVERS_WORD = [401, 403, 404];

/** The server's answer. Where it can't be reached, what is known on this device stands in, if there is something. */
export async function orFromHere<T>(answer: Promise<T>, findHere: () => Promise<T | undefined>): Promise<T> {
  try {
    return await answer;
  } catch (error) {
    const isAway = error instanceof ApiError && error.kind !== 'cancelled' && !SERVERS_WORD.includes(statusOf(error));
    const found = isAway ? await findHere() : undefined;
    if (found === undefined) throw error;
    return found;
  }
}
