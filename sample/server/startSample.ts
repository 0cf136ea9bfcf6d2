import { once } from 'node:events';
import { createServer, type IncomingHttpHeaders, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Library } from '../catalogue/Library';
import type { Call } from './Call';
import { createRouter } from './createRouter';
import { createSample } from './createSample';
import { frameRoutes } from './frameRoutes';
import { Query } from './Query';
import { Refusal } from './Refusal';
import type { Sample, SampleUser } from './Sample';
import { findSession } from './signIn';

interface SampleOptions {
  library: Library;
  /** Left out: any free one. */
  port?: number;
  host?: string;
}

interface RunningSample {
  address: string;
  /** All that was asked, for tests. */
  received: ReceivedRequest[];
  stop(): Promise<void>;
}

interface ReceivedRequest {
  method: string;
  /** With the query. */
  path: string;
  headers: IncomingHttpHeaders;
}

const findRoute = createRouter({ ...frameRoutes });

/** A small media server. Several can run at once. */
export async function startSample({ library, port = 0, host = '127.0.0.1' }: SampleOptions): Promise<RunningSample> {
  const received: ReceivedRequest[] = [];
  const sample = createSample(library, () => {});
  const server = createServer((request, response) => {
    received.push({ method: request.method!, path: request.url!, headers: request.headers });
    void answer(sample, request, response);
  });
  await once(server.listen(port, host), 'listening');
  sample.address = `http://${host}:${(server.address() as AddressInfo).port}`;
  return {
    address: sample.address,
    received,
    async stop() {
      server.close();
      server.closeAllConnections();
      await once(server, 'close');
    },
  };
}

async function answer(sample: Sample, request: IncomingMessage, response: ServerResponse): Promise<void> {
  try {
    const result = await ask(sample, request, response);
    if (response.headersSent) return;
    if (result === undefined) response.writeHead(204).end();
    else response.setHeader('content-type', 'application/json; charset=utf-8').end(JSON.stringify(result));
  } catch (error) {
    if (!(error instanceof Refusal)) console.error(error);
    const { status, contentType, content } = error instanceof Refusal ? error : Refusal.error(500);
    if (response.headersSent) response.destroy();
    else response.writeHead(status, contentType ? { 'content-type': contentType } : {}).end(content);
  }
}

async function ask(sample: Sample, request: IncomingMessage, response: ServerResponse): Promise<unknown> {
  const { pathname, searchParams } = new URL(request.url!, sample.address);
  const { needs, handle, path, kinds } = findRoute(request.method!, pathname);
  const session = findSession(sample, request);
  if (needs !== 'nothing' && !session) throw Refusal.empty(401);
  if (needs === 'administrator' && !session?.user.policy.IsAdministrator) throw Refusal.empty(403);

  const query = new Query(searchParams);
  query.check(kinds);
  const user = session && findUser(sample, session.user, query.id('userId'));
  const body = await readBody(request);
  return handle({ path, query, body, session, user, sample, request, response } as Call);
}

/** An administrator can ask for another user. */
function findUser(sample: Sample, asking: SampleUser, wantedId = asking.id): SampleUser {
  if (wantedId !== asking.id && !asking.policy.IsAdministrator) throw Refusal.error(403);
  const user = sample.users.find(({ id }) => id === wantedId);
  if (!user) throw Refusal.problem(404);
  return user;
}

async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  const text = Buffer.concat(chunks).toString();
  if (!text) return undefined;
  try {
    return JSON.parse(text);
  } catch (error) {
    throw Refusal.problem(400, { $: [(error as Error).message] });
  }
}
