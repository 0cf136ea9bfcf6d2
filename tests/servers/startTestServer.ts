import { onTestFinished } from 'vitest';
import type { Library } from '../../sample/catalogue/Library';
import { startSample } from '../../sample/server/startSample';

const EMPTY: Library = { views: [], items: [], artists: [], people: [], genres: [], studios: [], extras: {} };

/** A media server without films, until the test ends. */
export async function startTestServer(
  options: Omit<Parameters<typeof startSample>[0], 'library'> = {},
): ReturnType<typeof startSample> {
  const server = await startSample({ ...options, library: EMPTY });
  onTestFinished(server.stop);
  return server;
}
