import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { json } from 'node:stream/consumers';
import { setTimeout } from 'node:timers/promises';
import { findSource } from '../library/findSource';
import { sendFile } from '../playback/sendFile';
import { listen } from '../server/listen';
import { Refusal } from '../server/Refusal';
import { answerCall } from './answerCall';
import { createService } from './createService';
import type { RequestService } from './RequestService';

/** Where people expect a request service. */
export const USUAL_PORT = 5055;

interface ServiceOptions {
  /** Where that is taken, another one. */
  port?: number;
  host?: string;
}

interface Misbehaviour {
  delayMs?: number;
  /** Fails with it. */
  status?: number;
  /** Answers with this, whatever was asked, like another program at its address. */
  content?: unknown;
  /** Ends all sessions, once. */
  signsOut?: boolean;
}

interface RunningService {
  /** Without "/api/v1". */
  address: string;
  /** The latest requests, for tests. */
  received: { name: string; cookie?: string }[];
  /** What it knows, to look at and to change. */
  service: RequestService;
  /** Until the next call, which replaces this one. */
  misbehave(misbehaviour: Misbehaviour): void;
  stop(): Promise<void>;
}

/** A small service that people ask for what their media server lacks. What it has heard is gone at the next start. */
export async function startRequestService({
  port = 0,
  host = '127.0.0.1',
}: ServiceOptions = {}): Promise<RunningService> {
  const service = createService();
  const received: RunningService['received'] = [];
  let misbehaviour: Misbehaviour = {};
  const server = createServer((request, response) => void answer(request, response));
  const address = await listen(server, port, host);
  service.address = address;
  return {
    address,
    received,
    service,
    misbehave(next) {
      misbehaviour = next;
      if (next.signsOut) service.sessions.clear();
    },
    async stop() {
      server.close();
      server.closeAllConnections();
      await once(server, 'close');
    },
  };

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { pathname } = new URL(request.url!, address);
    const [, picture] = /^\/t\/p\/\w+\/([\w-]+\.webp)$/.exec(pathname) ?? [];
    const name = `${request.method} ${pathname.replace('/api/v1', '')}`;
    const [, cookie] = /\bconnect\.sid=([^;\s]+)/.exec(request.headers.cookie ?? '') ?? [];
    received.push({ name, cookie });
    try {
      const { delayMs, status, content } = misbehaviour;
      if (delayMs) await setTimeout(delayMs, undefined, { ref: false });
      if (status) throw Refusal.json(status, { message: 'Something went wrong.' });
      if (picture) return await sendFile({ request, response }, findSource(`art/${picture}`));
      const body = request.method === 'POST' ? await json(request).catch(() => ({})) : {};
      const given = content
        ? { content }
        : answerCall({ service, name, cookie, body: body as Record<string, unknown> });
      response.writeHead(given.status ?? 200, {
        'content-type': 'application/json; charset=utf-8',
        ...(given.cookie && { 'set-cookie': `connect.sid=${given.cookie}; Path=/; HttpOnly; SameSite=Lax` }),
      });
      response.end(JSON.stringify(given.content));
    } catch (error) {
      if (!(error instanceof Refusal)) console.error(error);
      const { status, headers, content } = error instanceof Refusal ? error : Refusal.error(500);
      response.writeHead(status, headers).end(content);
    }
  }
}
