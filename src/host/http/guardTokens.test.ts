import { createServer, type IncomingMessage, type RequestListener } from 'node:http';
import { Readable } from 'node:stream';
import { text } from 'node:stream/consumers';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { askServer } from './askServer';
import { guardTokens } from './guardTokens';
import { listenInTest } from './listenInTest';

const HEADERS = { Authorization: 'MediaBrowser Client="Quorvin", Token="secret"' };

let address: string;
let answer: RequestListener;
let received: string[];
let guard: ReturnType<typeof guardTokens>;

beforeEach(async () => {
  answer = server('own');
  received = [];
  const listener: RequestListener = (request, response) => {
    received.push(`${request.url}${hasToken(request) ? ' with token' : ''}`);
    answer(request, response);
  };
  address = `http://127.0.0.1:${await listenInTest(createServer(listener))}`;
  const saved = { id: 1, reference: 'own', publicAddress: address };
  guard = guardTokens(askServer, url => (url.startsWith(`${address}/`) ? saved : undefined));
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
});

it('asks who is there before a token goes out, and not again for a while', async () => {
  expect(await ask('/Items')).toBe('200 own');
  expect(await ask('/Items')).toBe('200 own');
  expect(received).toEqual(['/System/Info/Public', '/Items with token', '/Items with token']);
});

it('takes what others have asked for it', async () => {
  await ask('/System/Info/Public', {});
  expect(await ask('/Items')).toBe('200 own');
  expect(received).toEqual(['/System/Info/Public', '/Items with token']);
});

it('tells another server at the address nothing, and goes on once the own one is back', async () => {
  await ask('/Items');
  leaveHome('friend');
  await expect(ask('/Items')).rejects.toMatchObject({ trouble: 'refused' });
  await expect(guard.approach(`${address}/socket?ApiKey=secret`)).rejects.toThrow();
  await expect(ask('/Users/AuthenticateByName', {}, '{"Pw":"secret"}')).rejects.toMatchObject({ trouble: 'refused' });
  expect(await ask('/Items/1/Images/Primary', {})).toBe('401 ');
  expect(received.filter(each => !each.startsWith('/System'))).toEqual(['/Items/1/Images/Primary']);
  answer = server('own');
  expect(await ask('/Items')).toBe('200 own');
});

it('believes no refusal before it knows whose it is', async () => {
  await ask('/Items');
  answer = server('friend'); // a moment later
  await expect(ask('/Items')).rejects.toMatchObject({ trouble: 'refused' });
  answer = (request, response) => {
    if (request.url === '/Items') response.writeHead(401).end();
    else server('own')(request, response);
  };
  expect(await ask('/Items')).toBe('401 ');
});

it('gives the answer of what stands before the server, which sees no token', async () => {
  answer = (_, response) => response.writeHead(401, { 'content-type': 'text/html' }).end('<form>');
  expect(await ask('/Items')).toBe('401 <form>');
  expect(received).toEqual(['/System/Info/Public']);
});

it('finds a server that has moved below a path', async () => {
  answer = ({ url }, response) => response.writeHead(url!.startsWith('/media/') ? 200 : 404).end();
  const nobody = { Authorization: HEADERS.Authorization.replace('secret', '') };
  expect(await ask('/media/System/Info/Public', nobody)).toBe('200 ');
});

function leaveHome(id: string) {
  vi.setSystemTime(Date.now() + 3_600_000);
  answer = server(id);
  received.length = 0;
}

/** Knows one token, which is that of the own server. */
function server(id: string): RequestListener {
  return (request, response) => {
    if (request.url === '/System/Info/Public') response.end(JSON.stringify({ Id: id }));
    else if (id === 'own') response.end(id);
    else response.writeHead(401).end();
  };
}

const hasToken = ({ headers }: IncomingMessage) => headers.authorization?.includes('secret') ?? false;

async function ask(path: string, headers: Record<string, string> = HEADERS, sent?: string): Promise<string> {
  const timeouts = { connectTimeoutMs: 1000, readTimeoutMs: 1000 };
  const request = { method: sent ? 'POST' : 'GET', url: address + path, headers, body: sent, ...timeouts };
  const { status, body } = await guard.ask(request, new AbortController().signal);
  return `${status} ${await text(Readable.from(body))}`;
}
