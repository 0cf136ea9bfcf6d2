import type { ServerRequest } from '../../platform/Requests';
import { leaveAnswer } from './leaveAnswer';
import type { AskServer } from './ServerAnswer';

/** The app shall not stay for long after its window, only because a server is silent. */
const LONGEST_WAIT_MS = 3000;

export type Farewells = ReturnType<typeof createFarewells>;

/** What pages want to have told to servers when they go. A window may be closed, or crash, at any time. */
export function createFarewells(ask: AskServer) {
  const held = new Set<ServerRequest>();
  const underWay = new Set<Promise<void>>();
  const farewells = {
    hold: (request: ServerRequest) => void held.add(request),
    forget: (request: ServerRequest) => void held.delete(request),
    send(request: ServerRequest): void {
      if (!held.delete(request)) return;
      const sending = tell(request).finally(() => underWay.delete(sending));
      underWay.add(sending);
    },
    /** Before the app ends. */
    async sendAll(): Promise<void> {
      for (const request of held) farewells.send(request);
      await Promise.all(underWay);
    },
  };
  return farewells;

  async function tell(request: ServerRequest): Promise<void> {
    const signal = AbortSignal.timeout(LONGEST_WAIT_MS);
    try {
      const answer = await ask(request, signal);
      await leaveAnswer(answer);
      // The page's socket to the server closes at the same moment, and may take the session along that this was for.
      if (answer.status === 404) await leaveAnswer(await ask(request, signal));
    } catch {
      // There is nobody left who could do anything about it.
    }
  }
}
