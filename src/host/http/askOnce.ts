import { Agent, type IncomingMessage, request as sendPlainly } from 'node:http';
import { Agent as SafeAgent, request as sendSafely } from 'node:https';
import type { Socket } from 'node:net';
import { pipeline } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import type { SecureContext } from 'node:tls';
import { constants, createGunzip } from 'node:zlib';
import { createFailure } from '../../common/createFailure';
import type { RequestFailure, ServerRequest } from '../../platform/Requests';
import { noteHeard } from './heardAt';
import { listOwnAddresses } from './listOwnAddresses';
import { nameTrouble } from './nameTrouble';
import type { AskServer } from './ServerAnswer';
import { withTrust } from './withTrust';

const SILENCE = 'The server fell silent';
const MINUTE_MS = 60_000;
/** Speech needs twice as much. What comes drop by drop would keep somebody waiting for ever. */
const LEAST_BYTES_A_MINUTE = 32 * 1024;
/**
 * Each piece costs the same work, however small it is: ten megabytes in pieces of one byte would keep a core busy for 20
 * seconds. They show by their wrapping, and it is read with rests, in which they gather.
 */
const WRAPPED_BYTES = 2048;
const SHORTEST_REST_MS = 20;
const REST_MS_PER_BYTE = 1 / 800;
const KEPT_FOR_MS = 15_000;
const connections = { keepAlive: true, timeout: KEPT_FOR_MS };
/** Headers that are no longer true of an answer that was unpacked. */
const OF_PACKED_BYTES = ['content-encoding', 'content-length'];
/** Proxies call an empty answer packed, too. Whether one has come whole is seen before. */
const LIKE_BROWSERS = { finishFlush: constants.Z_SYNC_FLUSH };
const plainAgent = new Agent(connections);
const safeAgent = new SafeAgent(connections);
let lastAskedAt = 0;
let lastAddresses = '';

/** Asks a server and takes the answer as it is, a redirect too. */
export const askOnce: AskServer = async (request, signal) => {
  leaveOldConnections();
  const answer = await withTrust(trust => send(request, signal, trust));
  noteHeard(request.url);
  const body = readWithin(answer, request.readTimeoutMs);
  const isPacked = /^(x-)?gzip$/i.test(answer.headers['content-encoding'] ?? '');
  return {
    status: answer.statusCode!,
    statusText: answer.statusMessage!,
    url: request.url,
    headers: Object.entries(answer.headers)
      .filter(([name]) => !(isPacked && OF_PACKED_BYTES.includes(name)))
      .flatMap(([name, value = []]) => [value].flat().map((each): [string, string] => [name, each])),
    // Whoever reads the unpacked bytes hears of an error, so nothing is left for the callback.
    body: isPacked ? pipeline(body, createGunzip(LIKE_BROWSERS), () => {}) : body,
  };
};

/**
 * While a machine sleeps, the agents' timers do, too. What was kept from then, or from another network, is dead, and seldom
 * says so.
 */
function leaveOldConnections(): void {
  const isLongAgo = Date.now() - lastAskedAt > KEPT_FOR_MS;
  const addresses = listOwnAddresses();
  const isElsewhere = addresses !== lastAddresses;
  lastAskedAt = Date.now();
  lastAddresses = addresses;
  if (!isLongAgo && !isElsewhere) return;
  const kept = [plainAgent, safeAgent].flatMap(({ freeSockets }) => Object.values(freeSockets).flat());
  for (const socket of kept) socket?.destroy();
}

async function send(request: ServerRequest, signal: AbortSignal, trust?: SecureContext): Promise<IncomingMessage> {
  const { url, method, body, connectTimeoutMs, readTimeoutMs } = request;
  const isSafe = new URL(url).protocol === 'https:';
  const headers = {
    'user-agent': 'Quorvin',
    'accept-encoding': 'gzip',
    ...(body && { 'content-length': Buffer.byteLength(body) }),
    ...request.headers,
  };
  const options = { method, headers, signal, agent: isSafe ? safeAgent : plainAgent, secureContext: trust };
  const question = (isSafe ? sendSafely : sendPlainly)(url, options);

  const limits: NodeJS.Timeout[] = [];
  const giveUpAfter = (ms: number, failure: RequestFailure) => {
    const limit = setTimeout(() => question.destroy(failure), ms);
    limits.push(limit);
    return limit;
  };
  question.on('socket', socket => {
    if (question.reusedSocket) return;
    const limit = giveUpAfter(connectTimeoutMs, createFailure('The server took no connection', 'connectTimeout'));
    socket.once(isSafe ? 'secureConnect' : 'connect', () => clearTimeout(limit));
  });
  const waitForAnswer = () => giveUpAfter(readTimeoutMs, createFailure(SILENCE, 'readTimeout'));
  question.on('finish', waitForAnswer); // sending a big body takes the time that it takes
  question.end(body);

  try {
    return await new Promise((resolve, reject) => {
      question.on('response', resolve);
      question.on('error', reject);
      // It also closes without an error, as when a server changes to another protocol that nobody has asked for.
      question.on('close', () => reject(createFailure('The server gave no answer', 'connectionLost')));
    });
  } catch (error) {
    // The server may just have closed a connection that was kept for it.
    const isStale = question.reusedSocket && nameTrouble(error) === 'connectionLost' && method === 'GET';
    if (!isStale || signal.aborted) throw error;
    return send(request, signal, trust);
  } finally {
    question.off('finish', waitForAnswer);
    limits.forEach(clearTimeout);
  }
}

/** Counts only the time in which the server is waited for, not what the reader takes. */
async function* readWithin(answer: IncomingMessage, timeoutMs: number): AsyncGenerator<Uint8Array> {
  let limit: NodeJS.Timeout | undefined;
  let waitingSince = 0;
  let minute = { waitedMs: 0, bytes: 0 };
  const startWaiting = () => {
    waitingSince = performance.now();
    limit = setTimeout(() => answer.destroy(createFailure(SILENCE, 'readTimeout')), timeoutMs);
  };
  const { socket } = answer;
  let rested = { read: socket.bytesRead, unwrapped: 0 };
  let given = 0;
  startWaiting();
  try {
    for await (const bytes of answer) {
      clearTimeout(limit);
      minute.waitedMs += performance.now() - waitingSince;
      minute.bytes += bytes.length;
      if (minute.waitedMs > MINUTE_MS) {
        if (minute.bytes < LEAST_BYTES_A_MINUTE) throw createFailure('The server is too slow', 'readTimeout');
        minute = { waitedMs: 0, bytes: 0 };
      }
      yield bytes;
      given += bytes.length;
      const wrapped = socket.bytesRead - rested.read;
      if (wrapped > WRAPPED_BYTES) {
        const unwrapped = given + answer.readableLength; // the reader may be slower than the server
        const isMostlyWrapping = wrapped > 2 * (unwrapped - rested.unwrapped);
        rested = { read: socket.bytesRead, unwrapped };
        if (isMostlyWrapping && !answer.complete) await rest(socket, wrapped * REST_MS_PER_BYTE);
      }
      startWaiting();
    }
  } finally {
    clearTimeout(limit);
  }
}

async function rest(socket: Socket, ms: number): Promise<void> {
  socket.pause();
  await wait(Math.max(SHORTEST_REST_MS, ms));
  socket.resume();
}
