import { appLogger } from '../../core/appLogger';
import { buildCandidateAddresses } from './buildCandidateAddresses';
import { CONNECT_TROUBLES, ConnectTrouble } from './ConnectTrouble';
import type { FoundServer, Probe, ProbeAddress } from './createProbe';

/** Once a server has answered at one address, a better address has so long to do it too. */
const PATIENCE_MS = 3000;

interface Surroundings {
  probe: ProbeAddress;
  isOnline(): boolean;
}

/**
 * Finds the server behind an address as people write it. All places where it may be are asked at once. Fails with a
 * `ConnectTrouble`, or with the signal's reason.
 */
export function createConnector({ probe, isOnline }: Surroundings) {
  return async (typedAddress: string, signal: AbortSignal): Promise<FoundServer> => {
    const others = new AbortController();
    const addresses = buildCandidateAddresses(typedAddress);
    const probes = addresses.map(address => probe(address, AbortSignal.any([signal, others.signal])));
    const server = await pickFirst(probes);
    signal.throwIfAborted();
    if (server) {
      others.abort();
      appLogger.info(`connecting to best url ${server.address}`);
      return server;
    }
    throw explain(await Promise.all(probes), typedAddress.trim(), isOnline());
  };
}

/** The first in the list that can be used. */
async function pickFirst(probes: Promise<Probe>[]): Promise<FoundServer | undefined> {
  const usable = probes.map(async probe => (await probe).trouble && Promise.reject());
  const patience = Promise.any(usable).then(
    () => new Promise<undefined>(resolve => setTimeout(resolve, PATIENCE_MS)),
    () => undefined,
  );
  for (const probe of probes) {
    const answer = await Promise.race([probe, patience]);
    if (answer && !answer.trouble) return answer.server;
  }
  return undefined;
}

function explain(probes: Probe[], address: string, isOnline: boolean): ConnectTrouble {
  const kind = CONNECT_TROUBLES.find(kind => probes.some(({ trouble }) => trouble === kind)) ?? 'isUnreachable';
  if (kind === 'isUnreachable' && !isOnline) return new ConnectTrouble('isOffline', address);
  const server = probes.find(({ trouble }) => trouble === kind)?.server;
  return new ConnectTrouble(kind, server?.name ?? address);
}
