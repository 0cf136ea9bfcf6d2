import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { ask } from '../../api/jellyfin/operations';
import type { Operation } from '../../api/jellyfin/operations/operation';
import { appLogger } from '../../app/appLogger';
import { mediaServerAtom } from './session';

/** What the current server says, asked each time the page is shown. Nothing until then, nor where it fails. */
export function useAnswer<Answer>(operation: Operation<Record<never, never>, Answer>): Answer | undefined {
  const server = useAtomValue(mediaServerAtom);
  const [answer, setAnswer] = useState<Answer>();
  useEffect(() => {
    if (!server) return;
    const leaving = new AbortController();
    ask(server, operation, {}, leaving.signal).then(
      answer => !leaving.signal.aborted && setAnswer(() => answer),
      error => !leaving.signal.aborted && appLogger.warning(`No answer to ${operation.path}`, error),
    );
    return () => leaving.abort();
  }, [server, operation]);
  return answer;
}
