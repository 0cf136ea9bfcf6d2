import { once } from 'node:events';
import { createServer, type IncomingMessage, type RequestListener } from 'node:http';
import { createServer as createSecureServer } from 'node:https';
import { type AddressInfo, createServer as createSocketServer, type Server } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { gzipSync } from 'node:zlib';
import { expect, it, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import type { ApiError } from '../api/http/ApiError';
import { readBytes } from '../api/http/readBytes';
import { createMediaServerClient } from '../api/jellyfin/createMediaServerClient';
import { createRequestsClient } from '../api/seerr/createRequestsClient';
import { askServer } from '../host/http/askServer';
import { createFarewells } from '../host/http/createFarewells';
import { listenInTest } from '../host/http/listenInTest';
import { reachServers } from '../host/http/reachServers';
import { serveRequests } from '../host/http/serveRequests';
import { testCertificate } from '../host/http/testCertificate';
import type { ServerRequest } from '../platform/Requests';
import { sendRequest } from './sendRequest';

// The host's side of the socket, as the page finds it.
const host = new WebSocketServer({ port: 0, host: '127.0.0.1' });
await once(host, 'listening');
const askServers = reachServers(join(tmpdir(), 'quorvin-unused'), askServer);
host.on('connection', socket => serveRequests(socket, askServers, createFarewells(askServers)));
vi.stubGlobal('WebSocket', WebSocket);
vi.stubGlobal('document', { baseURI: `http://127.0.0.1:${(host.address() as AddressInfo).port}/` });

it('brings back what the server says, whatever its form', async () => {
  const server = await listen(
    createServer(async (request, response) => {
      if (request.url === '/nothing') return response.writeHead(204).end();
      response.writeHead(418, 'Short and stout', { 'content-encoding': 'gzip', 'set-cookie': ['a=1', 'b=2'] });
      response.end(gzipSync(`${request.method} ${request.headers['x-name']} ${await text(request)}`));
    }),
  );

  const answer = await ask(`${server}/pot`, {
    method: 'PUT',
    headers: { 'X-Name': 'Ada' },
    body: new TextEncoder().encode('tea ☕'),
  });
  expect(answer).toMatchObject({ status: 418, statusText: 'Short and stout', url: `${server}/pot` });
  expect(answer.headers.get('x-set-cookie')).toBe('a=1, b=2');
  expect(await answer.text()).toBe('PUT Ada tea ☕');
  expect(await (await ask(`${server}/nothing`)).text()).toBe('');
});

it('holds a big answer back until it is read, and lets others pass meanwhile', async () => {
  const megabyte = Buffer.alloc(1024 * 1024, 'film');
  let sentMegabytes = 0;
  const server = await listen(
    createServer(async (request, response) => {
      if (request.url === '/small') return response.end('small');
      for (; sentMegabytes < 30; sentMegabytes++) if (!response.write(megabyte)) await once(response, 'drain');
      response.end();
    }),
  );

  const film = await ask(`${server}/film`);
  for (let i = 0; i < 20; i++) expect(await (await ask(`${server}/small`)).text()).toBe('small');
  expect(sentMegabytes).toBeLessThan(15);

  const bytes = Buffer.from(await readBytes(film));
  expect(bytes.equals(Buffer.alloc(30 * megabyte.length, 'film'))).toBe(true);
});

it('tells the server when nobody waits any more', async () => {
  const gone = vi.fn();
  const server = await listen(
    createServer((request, response) => {
      response.on('close', () => gone(request.url));
      if (request.url !== '/silent') response.write(Buffer.alloc(5_000_000)); // more than the host sends unread
    }),
  );

  const leaving = new AbortController();
  const silent = ask(`${server}/silent`, {}, leaving.signal);
  const half = await ask(`${server}/half`, {}, leaving.signal);
  const enough = await ask(`${server}/enough`);
  leaving.abort();
  await enough.body!.cancel();

  await expect(silent).rejects.toMatchObject({ trouble: 'cancelled' });
  await expect(half.text()).rejects.toMatchObject({ trouble: 'cancelled' });
  await expect(ask(`${server}/late`, {}, leaving.signal)).rejects.toMatchObject({ trouble: 'cancelled' });
  await expect.poll(() => gone.mock.calls.flat().sort()).toEqual(['/enough', '/half', '/silent']);
});

it('fails what was under way when the host is lost, and goes on with the next request', async () => {
  const server = await listen(
    createServer((request, response) => {
      if (request.url === '/half') response.write('first');
      if (request.url === '/whole') response.end('whole');
    }),
  );
  const silent = ask(`${server}/silent`);
  const half = await ask(`${server}/half`);
  for (const client of host.clients) client.terminate();

  await expect(silent).rejects.toMatchObject({ trouble: 'connectionLost' });
  await expect(half.text()).rejects.toMatchObject({ trouble: 'connectionLost' });
  expect(await (await ask(`${server}/whole`)).text()).toBe('whole');
});

it('says farewell to the server when the page goes, again if that has just lost it, unless it was taken back', async () => {
  const heard: string[] = [];
  const server = await listen(
    createServer(async (request, response) => {
      heard.push(await text(request));
      response.writeHead(heard.length === 2 ? 404 : 200).end();
    }),
  );
  const tell = (body: string, signal?: AbortSignal) =>
    ask(server, { method: 'POST', body, isFarewell: true }, signal).catch(() => {});
  const old = new AbortController();
  void tell('at 10 seconds', old.signal);
  old.abort();
  void tell('at 11 seconds');
  await ask(server, { method: 'POST', body: 'still here' });
  expect(heard).toEqual(['still here']);

  for (const client of host.clients) client.terminate();
  await expect.poll(() => heard).toEqual(['still here', 'at 11 seconds', 'at 11 seconds']);
});

it.each<[trouble: string, when: string, open: () => Promise<string> | string]>([
  ['invalidAddress', 'the address is none', () => 'tv.example'],
  ['invalidAddress', 'no server can stand there', () => 'file:///etc/hostname'],
  [
    'refused',
    'nobody listens',
    async () => {
      const server = createServer();
      const address = await listen(server);
      server.close();
      return address;
    },
  ],
  ['connectTimeout', 'the server never greets back', () => listen(createSocketServer(), 'https')],
  ['readTimeout', 'the server says nothing', () => listen(createServer())],
  [
    'readTimeout',
    'the server stops in the middle',
    () => listen(createServer((_, response) => response.write('half'))),
  ],
  [
    'connectionLost',
    'the server breaks off',
    () =>
      listen(
        createServer((_, response) => {
          response.writeHead(200, { 'content-length': 10 }).write('half', () => response.destroy());
        }),
      ),
  ],
  ['untrustedCertificate', 'a server vouches for itself', () => listen(createSecureServer(testCertificate), 'https')],
])('fails with "%s" when %s', async (trouble, _, open) => {
  const answer = ask(await open(), { connectTimeoutMs: 300, readTimeoutMs: 300 });
  await expect(answer.then(it => it.text())).rejects.toMatchObject({ trouble });
});

it('follows a redirect, but tells another server nothing that signs anybody in', async () => {
  const seen: IncomingMessage[] = [];
  const other = await listen(
    createServer((request, response) => {
      seen.push(request);
      response.end('other');
    }),
  );
  const server = await listen(
    createServer((request, response) => {
      seen.push(request);
      const to = request.url === '/near' ? '/far' : `${other}/there`;
      response.writeHead(307, { location: to, 'set-cookie': 'visited=yes' }).end();
    }),
  );
  const headers = { Authorization: 'Bearer s3cret', Cookie: 'sid=s3cret', 'X-Emby-Token': 's3cret', Accept: 'text/*' };

  const answer = await ask(`${server}/near`, { headers, cookieJar: 'ada redirected' });
  expect(answer.url).toBe(`${other}/there`);
  expect(seen.map(({ url, headers }) => [url, headers.authorization, headers.cookie, headers.accept])).toEqual([
    ['/near', 'Bearer s3cret', 'sid=s3cret', 'text/*'],
    ['/far', 'Bearer s3cret', 'sid=s3cret; visited=yes', 'text/*'],
    ['/there', undefined, undefined, 'text/*'],
  ]);
  expect(JSON.stringify(seen[2]!.headers)).not.toContain('s3cret');

  const signIn = await ask(server, { method: 'POST', body: '{"Pw":"s3cret"}' });
  expect(signIn.status).toBe(307);
  expect(seen).toHaveLength(4);
});

it('gives cookies back to the server that set them, for the user that they were for', async () => {
  const tellCookies: RequestListener = (request, response) => {
    const cookies = {
      '/in': 'sid=1; Domain=127.0.0.1; Max-Age=60',
      '/deep': 'deep=1; Path=/deep',
      '/out': 'sid=; Max-Age=0',
    };
    const cookie = cookies[request.url as keyof typeof cookies];
    if (cookie) response.setHeader('set-cookie', cookie);
    response.end(request.headers.cookie);
  };
  const [server, other] = [await listen(createServer(tellCookies)), await listen(createServer(tellCookies))];
  const tell = async (url: string, cookieJar?: string) => (await ask(url, { cookieJar })).text();

  await tell(`${server}/in`, 'ada');
  await tell(`${server}/deep`, 'ada');
  expect(await tell(server, 'ada')).toBe('sid=1');
  expect(await tell(`${server}/deep/er`, 'ada')).toBe('sid=1; deep=1');
  expect([await tell(server, 'grace'), await tell(server), await tell(other, 'ada')]).toEqual(['', '', '']);
  await tell(`${server}/out`, 'ada');
  expect(await tell(server, 'ada')).toBe('');
});

it('serves the client of a media server', async () => {
  const starting: RequestListener = (_, response) =>
    response.writeHead(503, { 'retry-after': '5', 'content-type': 'text/html' }).end('<h1>Starting</h1>');
  const refusing: RequestListener = (_, response) => response.writeHead(401).end();
  const counting: RequestListener = ({ headers }, response) => {
    const count = Number(headers.cookie?.replace('count=', '') ?? 0) + 1;
    response
      .writeHead(200, { 'content-type': 'application/json', 'set-cookie': `count=${count}` })
      .end(`{"Count":${count}}`);
  };
  let answer = starting;
  const address = await listen(createServer((request, response) => answer(request, response)));
  const onSignedOut = vi.fn();
  const openClient = () =>
    createMediaServerClient({
      address,
      sendRequest,
      headers: {},
      log: { debug() {}, warning() {} },
      onServerMissing() {},
      onSignedOut,
    });
  const client = openClient();

  const failure: ApiError = await client.send({ method: 'GET', path: '/Items' }).catch(error => error);
  expect(failure).toMatchObject({ kind: 'status', answer: { data: '<h1>Starting</h1>' } });
  expect(failure.answer!.response.headers.get('retry-after')).toBe('5');
  expect(onSignedOut).not.toHaveBeenCalled();

  answer = refusing;
  await expect(client.send({ method: 'DELETE', path: '/Items/1' })).rejects.toMatchObject({ kind: 'status' });
  expect(onSignedOut).toHaveBeenCalledOnce();

  answer = counting;
  const count = async (from: typeof client) => (await from.send({ method: 'GET', path: '/Items' })).data;
  expect([await count(client), await count(client), await count(openClient())]).toEqual(
    [1, 2, 1].map(Count => ({ Count })),
  );
});

it('keeps the users of a request service apart, also after a new start', async () => {
  let session: string | undefined;
  const address = await listen(
    createServer(async (request, response) => {
      session = request.headers.cookie;
      const expires = new Date(Date.now() + 60_000).toUTCString();
      const cookies = ['proxy=1', `connect.sid=s%3A${await text(request)}.x`].map(it => `${it}; Expires=${expires}`);
      if (request.method === 'POST') response.setHeader('set-cookie', cookies);
      response.end();
    }),
  );
  const open = (cookie?: string) => {
    const onSignedIn = vi.fn<(cookie: string) => void>();
    const client = createRequestsClient({ address, sendRequest, cookie, onSignedIn });
    return {
      signIn: async (id: number) => {
        await client.send({ method: 'POST', path: '/auth/local', body: id });
        return onSignedIn.mock.lastCall![0];
      },
      tellSession: async () => {
        await client.send({ method: 'GET', path: '/auth/me' });
        return session;
      },
    };
  };

  const [ada, ben] = [open(), open()];
  const cookie = await ada.signIn(1);
  expect(cookie).toBe('connect.sid=s%3A1.x');
  await ben.signIn(2);
  expect(await ada.tellSession()).toBe('connect.sid=s%3A1.x; proxy=1');
  expect(await ben.tellSession()).toBe('connect.sid=s%3A2.x; proxy=1');

  const later = open(cookie);
  expect([await later.tellSession(), await open().tellSession()]).toEqual([cookie, undefined]);
  await later.signIn(3);
  expect(await later.tellSession()).toBe('connect.sid=s%3A3.x; proxy=1');
});

function ask(url: string, more: Partial<ServerRequest> = {}, signal?: AbortSignal): Promise<Response> {
  return sendRequest({ method: 'GET', url, connectTimeoutMs: 5000, readTimeoutMs: 5000, ...more }, signal);
}

const listen = async (server: Server, scheme = 'http') => `${scheme}://127.0.0.1:${await listenInTest(server)}`;
