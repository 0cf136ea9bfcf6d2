import { askWithStore } from './askWithStore';
import type { AskServer } from './ServerAnswer';

/** The app's way to all servers. It is loaded with the first request, as the start has no time for it. */
export function reachServers(cacheFolder: string): AskServer {
  let ready: Promise<AskServer> | undefined;
  return async (request, signal) => {
    ready ??= load();
    return (await ready)(request, signal);
  };

  async function load(): Promise<AskServer> {
    const [{ askServer }, { openAnswerStore }] = await Promise.all([
      import('./askServer'),
      import('./openAnswerStore'),
    ]);
    return askWithStore(askServer, openAnswerStore(cacheFolder));
  }
}
