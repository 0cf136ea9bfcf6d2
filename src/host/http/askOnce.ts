import { pipeline } from 'node:stream';
import { createGunzip } from 'node:zlib';
import { Agent, type Dispatcher, request as send } from 'undici';
import { createConnector } from './createConnector';
import type { AskServer } from './ServerAnswer';

const KEEP_CONNECTION_MS = 15_000;

/** Asks a server and takes the answer as it is, a redirect too. */
export const askOnce: AskServer = async (request, signal) => {
  const { url, method, body, connectTimeoutMs, readTimeoutMs } = request;
  const answer = await send(url, {
    dispatcher: connectionsWithin(connectTimeoutMs),
    method: method as Dispatcher.HttpMethod,
    headers: { 'user-agent': 'Quorvin', 'accept-encoding': 'gzip', ...request.headers },
    body,
    headersTimeout: readTimeoutMs,
    bodyTimeout: readTimeoutMs,
    signal,
  });
  const isPacked = answer.headers['content-encoding'] === 'gzip';
  return {
    status: answer.statusCode,
    statusText: answer.statusText,
    url,
    headers: Object.entries(answer.headers).flatMap(([name, value = []]) =>
      [value].flat().map((each): [string, string] => [name, each]),
    ),
    // Who reads the unpacked bytes hears of an error, so nothing is left for the callback.
    body: isPacked ? pipeline(answer.body, createGunzip(), () => {}) : answer.body,
  };
};

const agents = new Map<number, Agent>();

/** The library sets this limit for a whole pool of connections, so each limit has its own. */
function connectionsWithin(connectTimeoutMs: number): Agent {
  let agent = agents.get(connectTimeoutMs);
  if (!agent) {
    agent = new Agent({
      connect: createConnector(connectTimeoutMs),
      keepAliveTimeout: KEEP_CONNECTION_MS,
    });
    agents.set(connectTimeoutMs, agent);
  }
  return agent;
}
