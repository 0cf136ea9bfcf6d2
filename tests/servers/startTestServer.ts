import { onTestFinished } from 'vitest';
import type { Library } from '../../sample/catalogue/Library';
import { startSample } from '../../sample/server/startSample';

const EMPTY: Library = { views: [], items: [], artists: [], people: [], genres: [], studios: [], extras: {} };

/** A media server, without films unless it is given some, until the test ends. */
export async function startTestServer(options: Parameters<typeof startSample>[0] = {}): ReturnType<typeof startSample> {
  const server = await startSample({ library: EMPTY, ...options });
  onTestFinished(server.stop);
  return server;
}
