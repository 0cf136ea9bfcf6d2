import { ApiError } from '../../api/http/ApiError';
import { statusOf } from '../../api/http/statusOf';
import { store } from '../../core/host';
import { serverStateAtom } from '../../session/session';

/** With these the server itself says that somebody may not have it, or that it is gone. */
const SERVERS_WORD = [401, 403, 404];
/** Away from home a question may be swallowed for long. A stored answer comes before that. */
const PATIENCE_MS = 2000;

/**
 * The server's answer. Where it can't be reached, what is known on this device stands in, if there is something. Without
 * patience it does so at once: a stored answer also names what isn't here.
 */
export async function orFromHere<T>(
  answer: Promise<T>,
  findHere: () => Promise<T | undefined>,
  patienceMs = PATIENCE_MS,
): Promise<T> {
  const silence = noticeSilence(patienceMs);
  try {
    return await Promise.race([answer, silence.failure]);
  } catch (error) {
    const found = isAway(error) ? await findHere() : undefined;
    return found ?? answer;
  } finally {
    silence.forget();
  }
}

const isAway = (error: unknown) =>
  error === undefined ||
  (error instanceof ApiError && error.kind !== 'cancelled' && !SERVERS_WORD.includes(statusOf(error)));

/** Fails without an error once it is known that the server is away. */
function noticeSilence(patienceMs: number) {
  let forget = () => {};
  const failure = new Promise<never>((_, fail) => {
    const look = () => store.get(serverStateAtom) === 'unreachable' && fail();
    const listen = () => {
      forget = store.sub(serverStateAtom, look);
      look();
    };
    if (patienceMs === 0) return listen();
    const timer = setTimeout(listen, patienceMs);
    forget = () => clearTimeout(timer);
  });
  return { failure, forget: () => forget() };
}
