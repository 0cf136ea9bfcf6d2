import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { ask } from '../../api/ask';
import type { Operation } from '../../api/operation';
import { appLogger } from '../../core/appLogger';
import { mediaServerAtom } from '../../session/accounts';
import { onServerReachable } from '../../session/onServerReachable';

/**
 * What the current server says, asked each time the page is shown, and again when a server that was away is back. Nothing
 * until then, nor where it fails.
 */
export function useAnswer<Answer>(operation: Operation<Record<never, never>, Answer>): Answer | undefined {
  const server = useAtomValue(mediaServerAtom);
  const [answer, setAnswer] = useState<Answer>();
  useEffect(() => {
    if (!server) return;
    const leaving = new AbortController();
    const { signal } = leaving;
    let hasFailed = false;
    const askServer = async () => {
      hasFailed = false;
      try {
        const answer = await ask(server, operation, {}, signal);
        if (!signal.aborted) setAnswer(() => answer);
      } catch (error) {
        if (signal.aborted) return;
        hasFailed = true;
        appLogger.warning(`No answer to ${operation.path}`, error);
      }
    };
    askServer();
    const stop = onServerReachable(() => hasFailed && askServer());
    return () => {
      leaving.abort();
      stop();
    };
  }, [server, operation]);
  return answer;
}
