import { type Atom, atom, type createStore } from 'jotai';
import type { ApiClient } from '../../../api/http/createApiClient';
import type { Probe, ProbeAddress } from './createProbe';

export type Reachability = 'unknown' | 'reachable' | 'starting' | 'unreachable';

const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 60_000;
const PAUSE_WHILE_WELL_MS = 30_000;

interface Surroundings {
  store: ReturnType<typeof createStore>;
  mediaServerAtom: Atom<ApiClient | undefined>;
  probe: ProbeAddress;
  /** The server has begun to answer this user. */
  onReached(server: ApiClient, signal: AbortSignal): void;
}

/** Keeps an eye on the current server for as long as the app runs. */
export function createWatch({ store, mediaServerAtom, probe, onReached }: Surroundings) {
  const shownAtom = atom<Reachability>('unknown');
  let watch = new AbortController();
  let askNow = () => {};

  return {
    /** Whether the current server answers. To set it asks the server at once, in place of waiting for the next time. */
    reachabilityAtom: atom(
      get => get(shownAtom),
      () => askNow(),
    ),
    startWatch(): void {
      store.sub(mediaServerAtom, follow);
      window.addEventListener('online', () => askNow());
      follow();
    },
  };

  async function follow(): Promise<void> {
    watch.abort();
    watch = new AbortController();
    const { signal } = watch;
    const server = store.get(mediaServerAtom);
    store.set(shownAtom, 'unknown');
    if (!server) return;

    for (let failures = 0; ; ) {
      const reachability = readProbe(await probe(server.address, signal));
      if (signal.aborted) return;
      if (reachability === 'reachable' && store.get(shownAtom) !== 'reachable') onReached(server, signal);
      store.set(shownAtom, reachability);
      failures = reachability === 'reachable' ? 0 : failures + 1;
      await pause(failures);
    }
  }

  function pause(failures: number): Promise<void> {
    const growing = Math.min(FIRST_PAUSE_MS * 2 ** (failures - 1), LONGEST_PAUSE_MS);
    return new Promise(resolve => {
      const timer = setTimeout(resolve, failures === 0 ? PAUSE_WHILE_WELL_MS : growing);
      askNow = () => {
        clearTimeout(timer);
        resolve();
      };
    });
  }
}

function readProbe({ server, trouble }: Probe): Reachability {
  if (trouble === 'isStarting') return 'starting';
  return server ? 'reachable' : 'unreachable';
}
