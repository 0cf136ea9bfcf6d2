import { setTimeout } from 'node:timers/promises';
import { type BirpcReturn, createBirpc } from 'birpc';
import type { WebSocket } from 'ws';
import { callMessages } from '../common/callMessages';
import type { HostCalls } from '../platform/HostCalls';
import type { PageCalls } from '../platform/PageCalls';
import type { WindowCalls } from '../platform/Windows';

/** A browser may have put a window to sleep. */
const LONGEST_ANSWER_MS = 1000;

export type Page = BirpcReturn<PageCalls, HostCalls>;

export interface Pages {
  /** Answers the calls of the page that has connected, in the window of this number. */
  serve(socket: WebSocket, number: number): void;
  /** Calls the page of the main window, or the next that comes. Again, when the connection is lost meanwhile. */
  tell(call: (page: Page) => Promise<void>): Promise<void>;
}

/** Each page gets calls of its own, so that the answers of the host reach whoever has asked. */
export function connectPages(
  createCalls: (page: Page, windows: WindowCalls) => HostCalls,
  onCallFailed: (error: Error) => void,
): Pages {
  const connected = new Map<Page, number>();
  const waiting: (() => void)[] = [];
  /** The one that came last, as the app may be open in several browsers. */
  const findPage = (wanted: number) => [...connected].findLast(([, number]) => number === wanted)?.[0];

  return {
    serve(socket, number) {
      const calls = {} as HostCalls;
      const page = createBirpc<PageCalls, HostCalls>(calls, {
        post: message => socket.send(message),
        on: receive => socket.on('message', data => receive(String(data))),
        timeout: -1,
        onFunctionError: onCallFailed,
        ...callMessages,
      });
      const windows: WindowCalls = {
        async tellWindows(topic, news) {
          for (const other of connected.keys())
            if (other !== page) other.hearWindow(number, topic, news).catch(() => {}); // it is going, or doesn't care
        },
        async offerToWindows(topic, news) {
          for (const other of connected.keys()) {
            if (other === page) continue;
            const answer = other.hearWindow(number, topic, news).catch(() => false);
            if ((await Promise.race([answer, setTimeout(LONGEST_ANSWER_MS)])) === true) return true;
          }
          return false;
        },
        async callWindow(called, method, argument) {
          const other = findPage(called);
          if (!other) throw new Error(`There is no window ${called}`);
          return other.hearWindow(number, method, argument);
        },
      };
      Object.assign(calls, createCalls(page, windows)); // before the first call comes
      connected.set(page, number);
      for (const goOn of waiting.splice(0)) goOn();
      socket.on('error', () => {}); // its end follows
      socket.on('close', () => {
        connected.delete(page);
        page.$close();
        if (!findPage(number)) windows.tellWindows('onExit', undefined); // else the app is open there once more
      });
    },
    async tell(call) {
      for (;;) {
        const page = findPage(0);
        try {
          if (page) return await call(page);
        } catch (error) {
          if (!page?.$closed) throw error;
        }
        if (!page) await new Promise<void>(goOn => waiting.push(goOn));
      }
    },
  };
}
