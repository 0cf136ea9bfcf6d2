import { once } from 'node:events';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type RequestListener } from 'node:http';
import { type AddressInfo, createServer as createSilentServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { text } from 'node:stream/consumers';
import { gzipSync } from 'node:zlib';
import { DatabaseSync } from '@photostructure/sqlite';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import type { CacheUse, ServerRequest } from '../../platform/Requests';
import { askServer } from './askServer';
import { openAnswerStore } from './openAnswerStore';
import { reachServers } from './reachServers';

const refresh: CacheUse = { owner: 'home ada', policy: 'refresh' };
const force: CacheUse = { owner: 'home ada', policy: 'force' };

const HEAD = { status: 200, statusText: 'OK', headers: [], body: [] };

let folder: string;
let answer: RequestListener;
let server: ReturnType<typeof createServer>;
let address: string;

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'quorvin-'));
  answer = answerWith('first');
  server = createServer((request, response) => answer(request, response)).listen(0, '127.0.0.1');
  await once(server, 'listening');
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  return () => {
    server.close();
    rmSync(folder, { recursive: true });
  };
});

it('gives the stored answer when the server fails, after a new start too', async () => {
  const ask = start();
  expect(await ask({ cache: refresh })).toBe('200 first');
  answer = answerWith('second');
  expect(await ask({ cache: refresh })).toBe('200 second');

  answer = answerWith('starting', 503);
  expect(await ask({ cache: refresh })).toBe('200 second');
  answer = answerWith('no server behind this proxy', 404);
  expect(await ask({ cache: refresh })).toBe('200 second');
  for (const status of [200, 401]) {
    answer = (_, response) => response.writeHead(status, { 'content-type': 'text/html' }).end('Welcome to our hotel');
    expect(await ask({ cache: refresh })).toBe('200 second');
  }
  answer = (_, response) => response.writeHead(200, { 'content-length': 9 }).write('half', () => response.destroy());
  expect(await ask({ cache: refresh })).toBe('200 second');
  server.close();
  expect(await start()({ cache: refresh })).toBe('200 second');
});

it('gives no stored answer of what the server no longer has', async () => {
  const ask = start();
  await ask({ cache: refresh });
  answer = (_, response) => response.writeHead(404, { 'content-type': 'application/problem+json' }).end('{}');
  expect(await ask({ cache: refresh })).toBe('404 {}');
});

it('waits only briefly for a server that takes no connection, when the answer is stored', async () => {
  const silentServer = createSilentServer().listen(0, '127.0.0.1'); // it never agrees on a safe connection
  await once(silentServer, 'listening');
  onTestFinished(() => void silentServer.close());
  const url = `https://127.0.0.1:${(silentServer.address() as AddressInfo).port}/`;
  (await openAnswerStore(folder)).keep(refresh.owner, { ...HEAD, url }, Buffer.from('first'));

  const ask = start();
  const askedAt = performance.now();
  for (let i = 0; i < 3; i++) expect(await ask({ cache: refresh, url })).toBe('200 first');
  expect(performance.now() - askedAt).toBeLessThan(10_000);
  await expect(ask({ cache: refresh, url: `${url}?page=2`, connectTimeoutMs: 700 })).rejects.toThrow('no connection');
});

it.each<[who: string, request: Partial<ServerRequest>, status: number]>([
  ['another user', { cache: { owner: 'home grace', policy: 'force' } }, 500],
  ['another question', { cache: force, url: '?page=2' }, 500],
  ['a request that wants the truth', {}, 500],
  ['a request that changes something', { cache: force, method: 'POST' }, 500],
  ['a user who is signed out', { cache: refresh }, 401],
  ['a user without the right', { cache: refresh }, 403],
])('never gives it to %s', async (_, request, status) => {
  const ask = start();
  await ask({ cache: refresh });
  await ask({ cache: refresh, method: 'POST' });
  answer = answerWith('no', status);
  expect(await ask(request)).toBe(`${status} no`);
});

it.each<[kind: string, request: Partial<ServerRequest>]>([
  ['', {}],
  ['stored ', { cache: refresh }],
])('takes no %sanswer without end, however small it is packed', async (_, request) => {
  const packed = gzipSync(Buffer.alloc(1024 ** 2)); // files of this kind can follow one another
  answer = (_, response) => {
    response.writeHead(200, { 'content-encoding': 'gzip' });
    Readable.from(
      (function* () {
        for (;;) yield packed;
      })(),
    ).pipe(response);
  };
  await expect(start()(request)).rejects.toThrow('too long');
});

it('asks nobody where only what is stored is wanted', async () => {
  const ask = start();
  const only: CacheUse = { ...refresh, policy: 'only' };
  expect(await ask({ cache: only })).toBe('204 ');
  await ask({ cache: refresh });
  answer = answerWith('second');
  expect(await ask({ cache: only })).toBe('200 first');
});

it('asks once a week where answers stay the same', async () => {
  const ask = start();
  await ask({ cache: force });
  answer = answerWith('second');
  expect(await ask({ cache: force })).toBe('200 first');

  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 7 * 24 * 60 * 60 * 1000 });
  onTestFinished(() => void vi.useRealTimers());
  expect(await ask({ cache: force })).toBe('200 second');
});

it('deletes at the start what is older than a week', async () => {
  await start()({ cache: refresh });
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 7 * 24 * 60 * 60 * 1000 });
  onTestFinished(() => void vi.useRealTimers());
  await start()({ cache: refresh, url: '?page=2' });
  expect(openFile().prepare('SELECT count(*) AS count FROM answers').get()).toEqual({ count: 1 });
});

it('keeps to its room on the disk, and lets the oldest answers go', async () => {
  const store = await openAnswerStore(folder, 1000);
  const keep = (url: string) => store.keep('home ada', { ...HEAD, url }, Buffer.alloc(200));
  for (let i = 0; i < 9; i++) keep(`page ${i}`);
  const kept = Array.from({ length: 9 }, (_, i) => store.find('home ada', `page ${i}`) !== undefined);
  expect(kept).toEqual([false, false, false, false, true, true, true, true, true]);
});

it('starts anew with a damaged file, and goes on without one that fails later', async () => {
  writeFileSync(join(folder, 'answers.db'), 'This is no database. '.repeat(100));
  const ask = start();
  await ask({ cache: force });
  answer = answerWith('second');
  expect(await ask({ cache: force })).toBe('200 first');

  openFile().exec('DROP TABLE answers');
  expect(await ask({ cache: force })).toBe('200 second');
});

it('waits only briefly for a server that hangs, once it was silent, when the answer is stored', async () => {
  const ask = start();
  await ask({ cache: refresh });
  answer = () => {};
  await expect(ask({ readTimeoutMs: 100 })).rejects.toThrow('silent');
  const askedAt = performance.now();
  expect(await ask({ cache: refresh, readTimeoutMs: 30_000 })).toBe('200 first');
  expect(performance.now() - askedAt).toBeLessThan(10_000);
  server.closeAllConnections();
});

it('goes on without a store where there is no place for it', async () => {
  writeFileSync(join(folder, 'file'), '');
  expect(await start(join(folder, 'file'))({ cache: refresh })).toBe('200 first');
});

/** The host as after a start. Answers come as their status and text. */
function start(cacheFolder = folder) {
  const ask = reachServers(cacheFolder, askServer);
  return async ({ url = '', ...more }: Partial<ServerRequest>) => {
    const timeouts = { connectTimeoutMs: 5000, readTimeoutMs: 5000 };
    const request = { method: 'GET', url: new URL(url, address).href, ...timeouts, ...more };
    const { status, body } = await ask(request, new AbortController().signal);
    return `${status} ${await text(Readable.from(body))}`;
  };
}

function openFile() {
  const database = new DatabaseSync(join(folder, 'answers.db'));
  onTestFinished(() => database.close());
  return database;
}

function answerWith(body: string, status = 200): RequestListener {
  return (_, response) => response.writeHead(status).end(body);
}
