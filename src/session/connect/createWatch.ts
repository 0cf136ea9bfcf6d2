import type { Atom, createStore } from 'jotai';
import type { ApiClient } from '../../api/http/createApiClient';
import {
  isServerSlowAtom,
  lateQuestionsAtom,
  missedAnswersAtom,
  type Reachability,
  returnsAtom,
  serverStateAtom,
} from '../session';
import type { FoundServer, Probe, ProbeAddress } from './createProbe';

const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 5000;
const PAUSE_WHILE_REACHABLE_MS = 30_000;
/** A server that takes longer for its name is away, until it answers after all. */
const LONGEST_SILENCE_MS = 10_000;
/** What a server that hung has lost is never answered, so it is asked again while the first question waits. */
const ASK_AGAIN_MS = 4000;
/** Until a server that is there is asked again for what it hasn't answered. Some questions it never answers. */
const FIRST_PATIENCE_MS = 2000;
const LONGEST_PATIENCE_MS = 1_800_000;

interface Surroundings {
  store: ReturnType<typeof createStore>;
  mediaServerAtom: Atom<ApiClient | undefined>;
  probe: ProbeAddress;
  /** The server answers, for the first time, again or elsewhere, or another one does in its place. The signal ends with its time as the current one. */
  onReached(server: ApiClient, found: FoundServer, signal: AbortSignal): void;
}

/** Keeps `serverStateAtom` true for as long as the app runs. */
export function createWatch({ store, mediaServerAtom, probe, onReached }: Surroundings) {
  let current = new AbortController();
  /** Absent between two questions. */
  let asking: AbortController | undefined;
  let nextCheck: ReturnType<typeof setTimeout>;
  /** Who has answered last. */
  let metId: string | undefined;
  let patienceMs = FIRST_PATIENCE_MS;
  /** Absent while no answer is missing. */
  let askAgainAt: number | undefined;

  return {
    startWatch,
    /** Asks the server at once, in place of waiting for the next time. */
    checkServer: () => void checkServer(),
  };

  function startWatch(): void {
    store.sub(mediaServerAtom, meetServer);
    store.sub(missedAnswersAtom, missAnswer);
    store.sub(isServerSlowAtom, () => store.get(isServerSlowAtom) && checkWhenReachable());
    for (const change of ['online', 'offline']) window.addEventListener(change, () => void checkServer());
    meetServer();
  }

  function meetServer(): void {
    current.abort();
    current = new AbortController();
    askAgainAt = undefined;
    store.set(serverStateAtom, 'unknown');
    void checkServer();
  }

  function missAnswer(): void {
    askAgainAt ??= performance.now() + patienceMs;
    checkWhenReachable();
  }

  /** Something is wrong, and it would be long until the next time. */
  function checkWhenReachable(): void {
    if (!asking && store.get(serverStateAtom) === 'reachable') void checkServer();
  }

  /** Asks at once, and then again and again. */
  async function checkServer(failures = 0): Promise<void> {
    clearTimeout(nextCheck);
    asking?.abort();
    asking = undefined;
    const server = store.get(mediaServerAtom);
    if (!server) return;

    asking = new AbortController();
    const { signal } = asking;
    const silence = setTimeout(() => store.set(serverStateAtom, 'unreachable'), LONGEST_SILENCE_MS);
    const { answer, hasLost } = await askUntilAnswered(server.address, signal);
    clearTimeout(silence);
    if (signal.aborted) return;
    if (hasLost) store.set(missedAnswersAtom, count => count + 1);
    asking = undefined;
    const reachability = readProbe(answer);
    const wasAway = hasLost || store.get(serverStateAtom) !== 'reachable';
    store.set(serverStateAtom, reachability);
    if (reachability === 'reachable') welcome(server, answer.server!, wasAway);
    const next = reachability === 'reachable' ? 0 : failures + 1;
    nextCheck = setTimeout(checkServer, pauseBefore(reachability, failures), next);
  }

  /** Where a later question is answered first, the server has lost the one before, and all that was asked with it. */
  function askUntilAnswered(address: string, signal: AbortSignal): Promise<{ answer: Probe; hasLost: boolean }> {
    return new Promise(resolve => {
      const send = async (hasLost: boolean) => {
        const answer = await probe(address, signal);
        clearInterval(askAgain);
        resolve({ answer, hasLost });
      };
      const askAgain = setInterval(send, ASK_AGAIN_MS, true);
      void send(false);
    });
  }

  /** Whoever got no answer asks again. */
  function welcome(server: ApiClient, found: FoundServer, wasAway: boolean): void {
    if (wasAway || found.address !== server.address || found.id !== metId) onReached(server, found, current.signal);
    metId = found.id;
    const isPatient = askAgainAt === undefined || performance.now() < askAgainAt;
    if (isPatient && !wasAway) return;
    patienceMs = wasAway ? FIRST_PATIENCE_MS : Math.min(patienceMs * 2, LONGEST_PATIENCE_MS);
    askAgainAt = undefined;
    store.set(lateQuestionsAtom, new Set<object>()); // whoever has asked them asks again
    store.set(returnsAtom, count => count + 1);
  }

  function pauseBefore(reachability: Reachability, failures: number): number {
    if (reachability === 'reachable') {
      const patience = askAgainAt === undefined ? Infinity : Math.max(0, askAgainAt - performance.now());
      return Math.min(PAUSE_WHILE_REACHABLE_MS, patience);
    }
    return Math.min(FIRST_PAUSE_MS * 2 ** failures, LONGEST_PAUSE_MS);
  }
}

function readProbe({ server, trouble }: Probe): Reachability {
  if (trouble === 'isStarting') return 'starting';
  if (trouble === 'isFailing') return 'failing';
  return server ? 'reachable' : 'unreachable';
}
