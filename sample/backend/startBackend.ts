import { once } from 'node:events';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { json } from 'node:stream/consumers';
import { setTimeout } from 'node:timers/promises';
import { findSource } from '../library/findSource';
import { sendFile } from '../playback/sendFile';
import { TITLES } from '../requests/titles';
import { listen } from '../server/listen';
import { Refusal } from '../server/Refusal';
import { answerBackendCall } from './answerBackendCall';
import type { Backend } from './Backend';
import { showLinkPage } from './linkPages';
import { openPushService } from './openPushService';
import { type News, tellDevices } from './tellDevices';

export const USUAL_BACKEND_PORT = 5056;

interface BackendOptions {
  /** Where that is taken, another one. */
  port?: number;
  host?: string;
  /** Keeps who is linked for the next start. */
  stateFile?: string;
}

interface Misbehaviour {
  delayMs?: number;
  /** Fails with it. */
  status?: number;
}

interface RunningBackend {
  address: string;
  /** What it knows, to look at and to change. */
  backend: Backend;
  /** The latest calls, for tests. */
  received: string[];
  /** Until the next call, which replaces this one. */
  misbehave(misbehaviour: Misbehaviour): void;
  stop(): Promise<void>;
}

/**
 * A small backend as the maker of the app has one: lists and calendar of a Trakt account, pictures, words of songs, and
 * what servers tell the user's devices. It is the push service too, which brings them there.
 */
export async function startBackend({
  port = 0,
  host = '127.0.0.1',
  stateFile,
}: BackendOptions = {}): Promise<RunningBackend> {
  const linked = stateFile && existsSync(stateFile) ? JSON.parse(readFileSync(stateFile, 'utf8')) : [];
  const backend: Backend = {
    address: '',
    linked: new Set(linked),
    codes: new Map(),
    codeLifetimeSeconds: 600,
    pollSeconds: 5,
    devices: new Map(),
    links: new Map(),
  };
  const received: string[] = [];
  let misbehaviour: Misbehaviour = {};
  const server = createServer((request, response) => void answer(request, response));
  const push = openPushService(server);
  backend.address = await listen(server, port, host);
  return {
    address: backend.address,
    backend,
    received,
    misbehave(next) {
      misbehaviour = next;
    },
    async stop() {
      if (stateFile) writeFileSync(stateFile, JSON.stringify([...backend.linked]), { mode: 0o600 });
      push.end();
      server.close();
      server.closeAllConnections();
      await once(server, 'close');
    },
  };

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { pathname, searchParams: query } = new URL(request.url!, backend.address);
    const name = `${request.method} ${pathname}`;
    received.push(name);
    try {
      const { delayMs, status } = misbehaviour;
      if (delayMs) await setTimeout(delayMs, undefined, { ref: false });
      if (status) throw Refusal.json(status, { message: 'Something went wrong.' });
      if (pathname === '/images/fetch') return await sendFile({ request, response }, findPicture(query));
      if (/^\/(activate|oauth|trakt\/oauth)\b/.test(pathname)) {
        const page = showLinkPage(backend, pathname, query);
        return void response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' }).end(page);
      }
      const [, token] = /^Bearer (\S+)$/.exec(request.headers.authorization ?? '') ?? [];
      const body =
        request.method === 'POST' ? ((await json(request).catch(() => ({}))) as Record<string, unknown>) : {};
      const [, link] = /^POST \/notify\/(\w+)$/.exec(name) ?? [];
      if (link && tellDevices(backend, link, body as News, push.send)) return void response.writeHead(204).end();
      const content = JSON.stringify(answerBackendCall(backend, { name, query, token, body }));
      response.writeHead(200, { 'content-type': 'application/json; charset=utf-8' }).end(content);
    } catch (error) {
      if (!(error instanceof Refusal)) console.error(error);
      const { status, headers, content } = error instanceof Refusal ? error : Refusal.error(500);
      response.writeHead(status, headers).end(content);
    }
  }
}

/** A poster, or a wide picture for the calendar, which asks for series only. */
function findPicture(query: URLSearchParams): string {
  const kind = query.get('mediaType') === 'movie' ? 'movie' : 'tv';
  const title = TITLES.find(title => title.kind === kind && title.id === Number(query.get('tmdbId')));
  if (!title) throw Refusal.empty(404);
  const look = query.get('size') === 'w500' ? 'poster' : 'backdrop';
  return findSource(`art/${look}-${title.art}.webp`);
}
