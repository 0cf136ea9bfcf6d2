import { type BirpcReturn, createBirpc } from 'birpc';
import type { WebSocket } from 'ws';
import { callMessages } from '../common/callMessages';
import type { HostCalls } from '../platform/HostCalls';
import type { PageCalls } from '../platform/PageCalls';
import { StorageTrouble } from '../storage/StorageTrouble';

type Page = BirpcReturn<PageCalls, HostCalls>;

export interface Pages {
  /** Answers the calls of a page that has connected. */
  serve(socket: WebSocket, calls: HostCalls): void;
  /** Calls the page that came last, or the next that comes. Again, when the connection is lost meanwhile. */
  tell(call: (page: Page) => Promise<void>): Promise<void>;
}

/** A call that fails for the state of the disk concerns the whole app, not only who has called. */
export function connectPages(reportTrouble: (sentence: string) => void): Pages {
  const connected: Page[] = [];
  const waiting: (() => void)[] = [];

  return {
    serve(socket, calls) {
      const page = createBirpc<PageCalls, HostCalls>(calls, {
        post: message => socket.send(message),
        on: receive => socket.on('message', data => receive(String(data))),
        timeout: -1,
        onFunctionError: error => {
          if (error instanceof StorageTrouble) reportTrouble(error.message);
        },
        ...callMessages,
      });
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
