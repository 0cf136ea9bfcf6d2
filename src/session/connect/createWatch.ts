import { type Atom, atom, type createStore } from 'jotai';
import type { ApiClient } from '../../api/http/createApiClient';
import { type Reachability, serverStateAtom } from '../session';
import type { FoundServer, Probe, ProbeAddress } from './createProbe';

const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 30_000;
const LONGEST_PAUSE_WHILE_STARTING_MS = 5000;

interface Surroundings {
  store: ReturnType<typeof createStore>;
  mediaServerAtom: Atom<ApiClient | undefined>;
  probe: ProbeAddress;
  /** The server answers, for the first time or again. The signal ends with its time as the current one. */
  onReached(server: ApiClient, found: FoundServer, signal: AbortSignal): void;
}

/** Keeps `serverStateAtom` true for as long as the app runs. */
export function createWatch({ store, mediaServerAtom, probe, onReached }: Surroundings) {
  let current = new AbortController();
  let asking = new AbortController();
  let nextCheck: ReturnType<typeof setTimeout>;

  return {
    startWatch,
    /** For views. To set it asks the server at once, in place of waiting for the next time. */
    reachabilityAtom: atom(
      get => get(serverStateAtom),
      () => void checkServer(),
    ),
  };

  function startWatch(): void {
    store.sub(mediaServerAtom, meetServer);
    for (const change of ['online', 'offline']) window.addEventListener(change, () => void checkServer());
    meetServer();
  }

  function meetServer(): void {
    current.abort();
    current = new AbortController();
    store.set(serverStateAtom, 'unknown');
    void checkServer();
  }

  /** Asks at once, and then again and again. */
  async function checkServer(failures = 0): Promise<void> {
    clearTimeout(nextCheck);
    asking.abort();
    asking = new AbortController();
    const { signal } = asking;
    const server = store.get(mediaServerAtom);
    if (!server) return;

    const answer = await probe(server.address, signal);
    if (signal.aborted) return;
    const reachability = readProbe(answer);
    const isBack = reachability === 'reachable' && store.get(serverStateAtom) !== 'reachable';
    store.set(serverStateAtom, reachability);
    if (isBack) onReached(server, answer.server!, current.signal);
    const next = reachability === 'reachable' ? 0 : failures + 1;
    nextCheck = setTimeout(checkServer, pauseBefore(reachability, failures), next);
  }
}

function readProbe({ server, trouble }: Probe): Reachability {
  if (trouble === 'isStarting') return 'starting';
  return server ? 'reachable' : 'unreachable';
}

function pauseBefore(reachability: Reachability, failures: number): number {
  if (reachability === 'reachable') return LONGEST_PAUSE_MS;
  const longest = reachability === 'starting' ? LONGEST_PAUSE_WHILE_STARTING_MS : LONGEST_PAUSE_MS;
  return Math.min(FIRST_PAUSE_MS * 2 ** failures, longest);
}
