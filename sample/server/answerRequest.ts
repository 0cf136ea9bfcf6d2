import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout } from 'node:timers/promises';
import { catalogueRoutes } from '../catalogue';
import { playbackRoutes } from '../playback';
import { answerWhileStarting } from './answerWhileStarting';
import { breakOff } from './breakOff';
import type { Call } from './Call';
import { checkBody } from './checkBody';
import { createRouter } from './createRouter';
import { frameRoutes } from './frameRoutes';
import { Query } from './Query';
import { Refusal } from './Refusal';
import type { Sample, SampleUser } from './Sample';
import { sendSpoilt } from './sendSpoilt';
import { findSession } from './signIn';
import type { ReceivedRequest } from './startSample';
import { tellTime } from './tellTime';

const findRoute = createRouter({ ...frameRoutes, ...catalogueRoutes, ...playbackRoutes });

interface Exchange {
  sample: Sample;
  request: IncomingMessage;
  response: ServerResponse;
  note: ReceivedRequest;
}

export async function answerRequest(exchange: Exchange): Promise<void> {
  const { response } = exchange;
  try {
    const result = await ask(exchange);
    if (response.headersSent) return;
    if (result === undefined) response.writeHead(204).end();
    else {
      response.setHeader('content-type', 'application/json; charset=utf-8');
      await sendSpoilt(response, result, exchange.sample.misbehaviour);
    }
  } catch (error) {
    if (response.destroyed) return; // the app no longer waits
    if (!(error instanceof Refusal)) console.error(error);
    const { status, headers, content } = error instanceof Refusal ? error : Refusal.error(500);
    if (response.headersSent) response.destroy();
    else response.writeHead(status, headers).end(content);
  }
}

async function ask({ sample, request, response, note }: Exchange): Promise<unknown> {
  const { pathname, searchParams } = new URL(request.url!, sample.address);
  const { misbehaviour } = sample;
  if (pathname.toLowerCase().includes(misbehaviour.at?.toLowerCase() ?? '')) {
    if (misbehaviour.delayMs) await setTimeout(misbehaviour.delayMs, undefined, { ref: false });
    await misbehaviour.until;
    if (misbehaviour.status) throw Refusal.empty(misbehaviour.status);
    if (misbehaviour.breaksOff) breakOff(response);
  }
  if (misbehaviour.isLoading) {
    const headers = { 'content-type': 'text/html', 'x-response-time-ms': '8.3618' };
    throw new Refusal(503, 'The server is loading. Please try again shortly.', headers);
  }
  if (misbehaviour.isStarting || !sample.isReady) return answerWhileStarting(sample, pathname);

  const { needs, handle, path, kinds, bodyKind } = findRoute(request.method!, pathname);
  const session = findSession(sample, request);
  if (needs !== 'nothing' && !session) throw Refusal.empty(401);
  if (needs === 'administrator' && !session?.user.policy.IsAdministrator) throw Refusal.empty(403);

  const query = new Query(searchParams);
  query.check(kinds);
  const user = session && findUser(sample, session.user, query.id('userId'));
  if (session) {
    session.lastSeenAt = session.user.lastSeenAt = tellTime();
    session.remoteAddress = request.socket.remoteAddress;
  }
  note.body = await readBody(request);
  if (bodyKind) checkBody(note.body, bodyKind);
  return handle({ path, query, body: note.body, session, user, sample, request, response } as Call);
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
