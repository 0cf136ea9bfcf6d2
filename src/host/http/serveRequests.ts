import type { WebSocket } from 'ws';
import type { HostMessage, PageMessage } from '../../platform/RequestMessages';
import type { ServerRequest } from '../../platform/Requests';
import type { Farewells } from './createFarewells';
import { nameTrouble } from './nameTrouble';
import type { AskServer, ServerAnswer } from './ServerAnswer';

const FRAME_BYTES = 64 * 1024;
/** How far an answer may run ahead of the page. More would only fill the memory. */
const MOST_UNREAD_BYTES = 1024 * 1024;

interface Exchange {
  cancel: AbortController;
  unreadBytes: number;
  /** Called when the page has read on, or has enough. */
  wake(): void;
}

/** Carries the page's requests to servers and the answers back, many at once. */
export function serveRequests(socket: WebSocket, ask: AskServer, farewells: Farewells): void {
  const exchanges = new Map<number, Exchange>();
  const bodies = new Map<number, Uint8Array<ArrayBuffer>>();
  const ownFarewells = new Map<number, ServerRequest>();

  socket.on('message', (data: Buffer<ArrayBuffer>, isBinary) => {
    if (isBinary) bodies.set(data.readUInt32BE(), data.subarray(4));
    else receive(JSON.parse(data.toString()));
  });
  socket.on('error', () => {}); // its end follows
  socket.on('close', () => {
    for (const id of exchanges.keys()) receive({ id, isCancelled: true });
    for (const request of ownFarewells.values()) farewells.send(request);
  });

  function receive(message: PageMessage): void {
    const { id } = message;
    if ('request' in message) {
      const { request } = message;
      if (request.isFarewell) {
        ownFarewells.set(id, request);
        return void farewells.hold(request);
      }
      answer(id, { ...request, body: bodies.get(id) ?? request.body });
      bodies.delete(id);
      return;
    }
    const farewell = ownFarewells.get(id);
    if (farewell && ownFarewells.delete(id)) return void farewells.forget(farewell);
    const exchange = exchanges.get(id);
    if (!exchange) return; // complete by now
    if ('readBytes' in message) exchange.unreadBytes -= message.readBytes;
    else exchange.cancel.abort();
    exchange.wake();
  }

  async function answer(id: number, request: ServerRequest): Promise<void> {
    const exchange: Exchange = { cancel: new AbortController(), unreadBytes: 0, wake() {} };
    const { signal } = exchange.cancel;
    exchanges.set(id, exchange);
    try {
      const { status, statusText, url, headers, body } = await ask(request, signal);
      post({ id, head: { status, statusText, url, headers: showCookies(headers) } });
      for await (const bytes of body) {
        for (let start = 0; start < bytes.length; start += FRAME_BYTES) {
          await waitForRoom(exchange);
          sendBytes(id, exchange, bytes.subarray(start, start + FRAME_BYTES));
        }
      }
      post({ id, isComplete: true });
    } catch (error) {
      const trouble = signal.aborted ? 'cancelled' : nameTrouble(error);
      post({ id, trouble, reason: (error as Error).message });
    } finally {
      exchanges.delete(id);
    }
  }

  function sendBytes(id: number, exchange: Exchange, bytes: Uint8Array): void {
    const frame = Buffer.allocUnsafe(4 + bytes.length);
    frame.writeUInt32BE(id);
    frame.set(bytes, 4);
    socket.send(frame);
    exchange.unreadBytes += bytes.length;
  }

  function post(message: HostMessage): void {
    socket.send(JSON.stringify(message));
  }
}

async function waitForRoom(exchange: Exchange): Promise<void> {
  while (exchange.unreadBytes > MOST_UNREAD_BYTES) {
    await new Promise<void>(resolve => {
      exchange.wake = resolve;
    });
    exchange.cancel.signal.throwIfAborted();
  }
}

/** Under a name that pages may read. */
export const showCookies = (headers: ServerAnswer['headers']) =>
  headers.map(([name, value]): [string, string] => [name.replace(/^set-cookie$/, 'x-$&'), value]);
