import { type BirpcReturn, createBirpc } from 'birpc';
import type { WebSocket } from 'ws';
import { callMessages } from '../common/callMessages';
import type { HostCalls } from '../platform/HostCalls';
import type { PageCalls } from '../platform/PageCalls';

export type Page = BirpcReturn<PageCalls, HostCalls>;

/** What this page, one of all that are there, may ask for. */
type CreateCalls = (page: Page, connected: readonly Page[]) => HostCalls;

export interface Pages {
  /** Answers the calls of a page that has connected. */
  serve(socket: WebSocket): void;
  /** Calls the page that came last, or the next that comes. Again, when the connection is lost meanwhile. */
  tell(call: (page: Page) => Promise<void>): Promise<void>;
}

export function connectPages(createCalls: CreateCalls, onCallFailed: (error: Error) => void): Pages {
  const connected: Page[] = [];
  const waiting: (() => void)[] = [];

  return {
    serve(socket) {
      const calls = {} as HostCalls;
      const page = createBirpc<PageCalls, HostCalls>(calls, {
        post: message => socket.send(message),
        on: receive => socket.on('message', data => receive(String(data))),
        timeout: -1,
        onFunctionError: onCallFailed,
        ...callMessages,
      });
      Object.assign(calls, createCalls(page, connected)); // before the first call comes
      connected.push(page);
      for (const goOn of waiting.splice(0)) goOn();
      socket.on('error', () => {}); // its end follows
      socket.on('close', () => {
        connected.splice(connected.indexOf(page), 1);
        page.$close();
      });
    },
    async tell(call) {
      for (;;) {
        const page = connected.at(-1);
        try {
          if (page) return await call(page);
        } catch (error) {
          if (!page?.$closed) throw error;
        }
        if (connected.length === 0) await new Promise<void>(goOn => waiting.push(goOn));
      }
    },
  };
}
