import type { Atom, createStore } from 'jotai';
import { appLogger } from '../../core/appLogger';
import type { ServerHint, ServerSearchCalls } from '../../platform/ServerSearch';
import type { FoundServer, ProbeAddress } from './createProbe';

interface Surroundings {
  host: ServerSearchCalls;
  store: ReturnType<typeof createStore>;
  /** The one that has answered last. */
  metServerAtom: Atom<ServerHint | undefined>;
  probe: ProbeAddress;
}

/**
 * Looks for servers on the local network, and tells of each once, also of those that can't be used now: whoever chooses
 * one goes on with `connectTo(server.address)`. Never fails; then there are just none.
 */
export function createServerSearch({ host, store, metServerAtom, probe }: Surroundings) {
  return async (onFound: (server: FoundServer) => void, signal: AbortSignal): Promise<void> => {
    const known = new Set<string>();
    const meetings: Promise<void>[] = [];
    const stop = store.sub(metServerAtom, () => meetings.push(meet(store.get(metServerAtom)!.address)));
    try {
      await host.findServers();
      await Promise.all(meetings);
    } catch (error) {
      appLogger.info(`The search for servers has ended early: ${error}`);
    } finally {
      stop();
    }

    async function meet(address: string): Promise<void> {
      const { server } = await probe(address, signal);
      if (!server || signal.aborted || known.has(server.id)) return; // one that answers at several addresses
      known.add(server.id);
      onFound(server);
    }
  };
}
