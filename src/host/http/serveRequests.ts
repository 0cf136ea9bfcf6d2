import type { WebSocket } from 'ws';
import type { HostMessage, PageMessage } from '../../platform/RequestMessages';
import type { ServerRequest } from '../../platform/Requests';
import { nameTrouble } from './nameTrouble';
import type { AskServer } from './ServerAnswer';

const FRAME_BYTES = 64 * 1024;
/** How far an answer may run ahead of the page. More would only fill the memory. */
const MOST_UNREAD_BYTES = 1024 * 1024;

interface Exchange {
  cancel: AbortController;
  unreadBytes: number;
  goOn?(): void;
}

/** Carries the page's requests to servers and the answers back, many at once. */
export function serveRequests(socket: WebSocket, ask: AskServer): void {
  const exchanges = new Map<number, Exchange>();
  const bodies = new Map<number, Uint8Array<ArrayBuffer>>();

  socket.on('message', (data: Buffer<ArrayBuffer>, isBinary) => {
    if (isBinary) bodies.set(data.readUInt32BE(), data.subarray(4));
    else receive(JSON.parse(data.toString()));
  });
  socket.on('close', () => exchanges.forEach(end));

  function receive(message: PageMessage): void {
    const { id } = message;
    if ('request' in message) {
      const { request } = message;
      answer(id, { ...request, body: bodies.get(id) ?? request.body });
      bodies.delete(id);
      return;
    }
    const exchange = exchanges.get(id);
    if (!exchange) return; // complete by now
    if ('isCancelled' in message) end(exchange);
    else exchange.unreadBytes -= message.readBytes;
    if (exchange.unreadBytes <= MOST_UNREAD_BYTES) exchange.goOn?.();
  }

  function end({ cancel, goOn }: Exchange): void {
    cancel.abort();
    goOn?.();
  }

  async function answer(id: number, request: ServerRequest): Promise<void> {
    const exchange: Exchange = { cancel: new AbortController(), unreadBytes: 0 };
    exchanges.set(id, exchange);
    try {
      const { status, statusText, url, headers, body } = await ask(request, exchange.cancel.signal);
      const visible = headers.map(([name, value]): [string, string] => [name.replace(/^set-cookie$/, 'x-$&'), value]);
      post({ id, head: { status, statusText, url, headers: visible } });
      for await (const bytes of body) await sendBytes(id, exchange, bytes);
      post({ id, isComplete: true });
    } catch (error) {
      const { signal } = exchange.cancel;
      post({
        id,
        trouble: signal.aborted ? 'cancelled' : nameTrouble(error),
        reason: (error as Error).message,
      });
    } finally {
      exchanges.delete(id);
    }
  }

  async function sendBytes(id: number, exchange: Exchange, bytes: Uint8Array): Promise<void> {
    for (let start = 0; start < bytes.length && !exchange.cancel.signal.aborted; start += FRAME_BYTES) {
      const part = bytes.subarray(start, start + FRAME_BYTES);
      const frame = Buffer.allocUnsafe(4 + part.length);
      frame.writeUInt32BE(id);
      frame.set(part, 4);
      socket.send(frame);
      exchange.unreadBytes += part.length;
      if (exchange.unreadBytes > MOST_UNREAD_BYTES)
        await new Promise<void>(resolve => {
          exchange.goOn = resolve;
        });
    }
  }

  function post(message: HostMessage): void {
    socket.send(JSON.stringify(message));
  }
}
