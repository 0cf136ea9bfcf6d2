import { createFailure } from '../common/createFailure';
import type { AnswerHead, HostMessage, PageMessage } from '../platform/RequestMessages';
import type { RequestFailure, SendRequest } from '../platform/Requests';

const WITHOUT_BODY = [204, 205, 304];

/** The host waits once a few times as much is unread. To tell it of each frame would take longer than to read that. */
const TELLS_AFTER_BYTES = 256 * 1024;

interface Exchange {
  receive(message: HostMessage): void;
  receiveBytes(bytes: Uint8Array<ArrayBuffer>): void;
  fail(failure: RequestFailure): void;
}

const exchanges = new Map<number, Exchange>();
let lastId = 0;
let connection: Promise<WebSocket> | undefined;

/** Sends requests through the host. A lost connection fails the open ones, and comes back with the next. */
export const sendRequest: SendRequest = async (request, signal) => {
  connection ??= connect();
  const socket = await connection;
  const id = ++lastId;
  const post = (message: PageMessage) => socket.send(JSON.stringify(message));

  return new Promise((resolve, reject) => {
    const { readable, writable } = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>();
    const body = writable.getWriter();
    let readBytes = 0;
    const end = () => {
      exchanges.delete(id);
      signal?.removeEventListener('abort', cancel);
    };
    const fail = (failure: RequestFailure) => {
      if (exchanges.has(id)) post({ id, isCancelled: true });
      end();
      reject(failure);
      body.abort(failure);
    };
    const cancel = () => fail(createFailure('The request was cancelled', 'cancelled'));
    if (signal?.aborted) return cancel();
    signal?.addEventListener('abort', cancel);
    body.closed.catch(() => exchanges.has(id) && cancel()); // whoever reads has enough

    exchanges.set(id, {
      receive(message) {
        if ('reason' in message) return fail(createFailure(message.reason, message.trouble));
        if ('isComplete' in message) {
          end();
          return void body.close().catch(() => {}); // whoever reads had enough
        }
        try {
          resolve(createResponse(message.head, readable));
        } catch (error) {
          fail(createFailure((error as Error).message)); // such as a status that no page knows
        }
      },
      receiveBytes(bytes) {
        const tellRead = () => {
          readBytes += bytes.length;
          if (readBytes < TELLS_AFTER_BYTES) return;
          post({ id, readBytes });
          readBytes = 0;
        };
        body.write(bytes).then(tellRead, () => {}); // whoever reads hears of the failure
      },
      fail,
    });
    if (typeof request.body === 'object') socket.send(joinFrame(id, request.body));
    post({ id, request: typeof request.body === 'object' ? { ...request, body: undefined } : request });
  });
};

function connect(): Promise<WebSocket> {
  return new Promise((resolve, reject) => {
    const socket = new WebSocket(new URL('requests', document.baseURI));
    socket.binaryType = 'arraybuffer';
    socket.addEventListener('open', () => resolve(socket));
    socket.addEventListener('message', ({ data }: MessageEvent<string | ArrayBuffer>) => {
      if (typeof data !== 'string') {
        exchanges.get(new DataView(data).getUint32(0))?.receiveBytes(new Uint8Array(data, 4));
        return;
      }
      const message: HostMessage = JSON.parse(data);
      exchanges.get(message.id)?.receive(message);
    });
    socket.addEventListener('close', () => {
      connection = undefined;
      const failure = createFailure('The connection to Quorvin was lost', 'connectionLost');
      reject(failure);
      for (const exchange of exchanges.values()) exchange.fail(failure);
    });
  });
}

function createResponse(head: AnswerHead, body: ReadableStream<Uint8Array<ArrayBuffer>>): Response {
  const response = new Response(WITHOUT_BODY.includes(head.status) ? null : body, head);
  return Object.defineProperty(response, 'url', { value: head.url });
}

function joinFrame(id: number, bytes: Uint8Array): Uint8Array<ArrayBuffer> {
  const frame = new Uint8Array(4 + bytes.length);
  new DataView(frame.buffer).setUint32(0, id);
  frame.set(bytes, 4);
  return frame;
}
