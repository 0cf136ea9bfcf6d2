import { onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../../sample/catalogue/EMPTY_LIBRARY';
import { startSample } from '../../sample/server/startSample';

/** A media server, without films unless it is given some, until the test ends. */
export async function startTestServer(options: Parameters<typeof startSample>[0] = {}): ReturnType<typeof startSample> {
  const server = await startSample({ library: EMPTY_LIBRARY, ...options });
  onTestFinished(server.stop);
  return server;
}
