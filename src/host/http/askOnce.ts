import { Agent, type IncomingMessage, request as sendPlainly } from 'node:http';
import { Agent as SafeAgent, request as sendSafely } from 'node:https';
import { pipeline } from 'node:stream';
import { createGunzip } from 'node:zlib';
import { createFailure } from '../../common/createFailure';
import type { ServerRequest } from '../../platform/Requests';
import { nameTrouble } from './nameTrouble';
import { readSystemTrust } from './readSystemTrust';
import type { AskServer } from './ServerAnswer';

const connections = { keepAlive: true, timeout: 15_000 };
const plainAgent = new Agent(connections);
let safeAgent = new SafeAgent(connections);
let trustsSystem = false;

/** Asks a server and takes the answer as it is, a redirect too. */
export const askOnce: AskServer = async (request, signal) => {
  const answer = await send(request, signal).catch(error => {
    const secureContext = nameTrouble(error) === 'untrustedCertificate' && !trustsSystem && readSystemTrust();
    if (!secureContext) throw error;
    trustsSystem = true;
    safeAgent = new SafeAgent({ ...connections, secureContext });
    return send(request, signal);
  });
  const body = readWithin(answer, request.readTimeoutMs);
  return {
    status: answer.statusCode!,
    statusText: answer.statusMessage!,
    url: request.url,
    headers: Object.entries(answer.headers).flatMap(([name, value = []]) =>
      [value].flat().map((each): [string, string] => [name, each]),
    ),
    // Whoever reads the unpacked bytes hears of an error, so nothing is left for the callback.
    body: answer.headers['content-encoding'] === 'gzip' ? pipeline(body, createGunzip(), () => {}) : body,
  };
};

function send(request: ServerRequest, signal: AbortSignal): Promise<IncomingMessage> {
  const { url, method, body, connectTimeoutMs, readTimeoutMs } = request;
  const isSafe = new URL(url).protocol === 'https:';
  const headers = {
    'user-agent': 'Quorvin',
    'accept-encoding': 'gzip',
    ...(body && { 'content-length': Buffer.byteLength(body) }),
    ...request.headers,
  };
  return new Promise((resolve, reject) => {
    const options = { method, headers, signal, agent: isSafe ? safeAgent : plainAgent };
    const question = (isSafe ? sendSafely : sendPlainly)(url, options);
    let limit: NodeJS.Timeout;
    const waitForAnswer = () => {
      clearTimeout(limit);
      limit = setTimeout(() => question.destroy(createFailure('The server fell silent', 'readTimeout')), readTimeoutMs);
    };
    question.on('socket', socket => {
      if (question.reusedSocket) return waitForAnswer();
      limit = setTimeout(
        () => question.destroy(createFailure('The server took no connection', 'connectTimeout')),
        connectTimeoutMs,
      );
      socket.once(isSafe ? 'secureConnect' : 'connect', waitForAnswer);
    });
    question.on('response', answer => {
      clearTimeout(limit);
      resolve(answer);
    });
    question.on('error', error => {
      clearTimeout(limit);
      // The server had closed a connection that was kept for it.
      const isStale = question.reusedSocket && nameTrouble(error) === 'connectionLost' && method === 'GET';
      if (isStale && !signal.aborted) resolve(send(request, signal));
      else reject(error);
    });
    question.end(body);
  });
}

/** Counts the server's silence only, not the time that the reader takes. */
async function* readWithin(answer: IncomingMessage, timeoutMs: number): AsyncGenerator<Uint8Array> {
  const startWaiting = () =>
    setTimeout(() => answer.destroy(createFailure('The server fell silent', 'readTimeout')), timeoutMs);
  let limit = startWaiting();
  try {
    for await (const bytes of answer) {
      clearTimeout(limit);
      yield bytes;
      limit = startWaiting();
    }
  } finally {
    clearTimeout(limit);
  }
}
