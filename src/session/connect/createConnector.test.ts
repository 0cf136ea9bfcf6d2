import { createServer, type RequestListener, type Server } from 'node:http';
import { createServer as createSecureServer } from 'node:https';
import { expect, it, onTestFinished, vi } from 'vitest';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import type { Misbehaviour } from '../../../sample/server/Misbehaviour';
import { startSample } from '../../../sample/server/startSample';
import { listenInTest } from '../../host/http/listenInTest';
import { sendFromTest } from '../../host/http/sendFromTest';
import { testCertificate } from '../../host/http/testCertificate';
import { createConnector } from './createConnector';
import { createProbe, type Probe } from './createProbe';

const probe = createProbe({
  sendRequest: sendFromTest,
  readClientInfo: () => ({ appVersion: '1.0.0', deviceId: 'device', deviceModel: 'Anna’s machine' }),
});

vi.spyOn(console, 'info').mockImplementation(() => {});

it('finds a server behind an address without a scheme, and one with a path, and shows neither a token', async () => {
  const sample = await openSample();
  const { host } = new URL(sample.address);
  expect(await connectTo(` ${host}/ `)).toMatchObject({
    name: 'Sample library',
    address: sample.address,
    version: '12.0.0',
    info: { productName: 'Jellyfin Server' },
  });

  const door = await listen(createServer(leadFrom('/media', sample.address)));
  for (const typed of [
    `${door}/media/`,
    `${door}/media/web`,
    `${door.replace('http://', '')}/media/web/index.html#/home`,
  ]) {
    expect(await connectTo(typed)).toMatchObject({ name: 'Sample library', address: `${door}/media` });
  }
  const tokens = sample.received.map(({ headers }) => /Token="(.*)"/.exec(headers.authorization ?? '')?.[1]);
  expect(new Set(tokens)).toEqual(new Set(['']));
});

it('stays where a server has sent it on to', async () => {
  const sample = await openSample();
  const old = await listen(
    createServer(({ url }, response) => response.writeHead(301, { location: sample.address + url }).end()),
  );
  expect(await connectTo(old)).toMatchObject({ address: sample.address });
});

it('finds a server below its path also where that was left out', async () => {
  const sample = await openSample();
  const passOn = leadFrom('/media', sample.address);
  const door = await listen(
    createServer((request, response) => {
      if (request.url!.startsWith('/media/System')) passOn(request, response);
      else if (request.url === '/media/web/') response.writeHead(200, { 'content-type': 'text/html' }).end('Welcome');
      else response.writeHead(302, { location: '../../media/web/' }).end();
    }),
  );
  expect(await connectTo(door)).toMatchObject({ name: 'Sample library', address: `${door}/media` });
});

const answer = (status: number, body: object | string, headers = {}) =>
  listen(
    createServer((_, response) => {
      const type = typeof body === 'string' ? 'text/html' : 'application/json';
      response.writeHead(status, { 'content-type': type, ...headers }).end(JSON.stringify(body));
    }),
  );
const misbehave = async (misbehaviour: Misbehaviour) => {
  const sample = await openSample();
  sample.misbehave(misbehaviour);
  return sample.address;
};
const before = { ProductName: 'Jellyfin Server', Version: '10.9.0', Id: '1', ServerName: 'Attic' };

it.each<[kind: string, text: string, when: string, open: () => Promise<string> | string]>([
  ['isTooOld', 'Sample library must be updated', 'it is too old', () => misbehave({ version: '10.8.13' })],
  ['isTooOld', 'must be updated', 'it is a preview of the first good one', () => misbehave({ version: '10.9.0-rc1' })],
  ['isStarting', 'Sample library is still starting', 'it is starting', () => misbehave({ isStarting: true })],
  ['isStarting', 'is still starting', 'it says only that', () => answer(503, 'wait', { 'retry-after': '5' })],
  ['isNotSetUp', 'not set up yet', 'nobody has set it up', () => answer(200, before)],
  ['isAnotherProduct', 'other than a Jellyfin server', 'it is none', () => misbehave({ product: 'Some Server' })],
  ['isAnotherProduct', 'other than a Jellyfin server', 'it is a web site', () => answer(200, 'Welcome')],
  ['isAnotherProduct', 'other than a Jellyfin server', 'it knows no such page', () => answer(404, 'What?')],
  ['isFailing', 'Something is wrong with', 'it has a fault', () => misbehave({ status: 500 })],
  ['isUnreachable', 'Could not connect', 'its door answers for it', () => answer(502, 'Bad gateway')],
  [
    'isUnreachable',
    'Could not connect',
    'it lets nobody in from this network',
    () => listen(createServer((_, response) => response.writeHead(503, { 'x-response-time-ms': '15.7' }).end())),
  ],
  ['isUnreachable', 'Could not connect', 'nobody is there', () => 'http://127.0.0.1:1'],
  ['isUnreachable', 'Could not connect', 'it can be no address', () => 'ftp://127.0.0.1'],
  [
    'hasUntrustedCertificate',
    "can't be trusted",
    'it vouches for itself',
    async () => (await listen(createSecureServer(testCertificate))).replace('http:', 'https:'),
  ],
])('fails with %s, "%s", when %s', async (kind, text, _, open) => {
  await expect(connectTo(await open())).rejects.toMatchObject({ kind, text: expect.stringContaining(text) });
});

it('tells of a missing network where that explains all', async () => {
  const connect = createConnector({ probe, isOnline: () => false });
  await expect(connect('127.0.0.1:1', new AbortController().signal)).rejects.toMatchObject({ kind: 'isOffline' });
  const sample = await openSample();
  expect(await connect(sample.address, new AbortController().signal)).toMatchObject({ address: sample.address });
});

it('takes the safest address that answers, and waits only a moment for better ones', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const asked = new Map<string, (answer: Probe) => void>();
  const signals: AbortSignal[] = [];
  const connect = createConnector({
    probe: (address, signal) => {
      signals.push(signal);
      return new Promise(resolve => asked.set(address, resolve));
    },
    isOnline: () => true,
  });
  const settle = (address: string, trouble?: Probe['trouble']) =>
    asked.get(address)!({ server: { id: '', name: '', version: '', address, info: {} }, trouble });

  const all = ['https://tv', 'https://tv:8096', 'https://tv:8920', 'http://tv', 'http://tv:8096'];
  const first = connect('tv', new AbortController().signal);
  expect([...asked.keys()]).toEqual(all);
  settle('http://tv:8096');
  await vi.advanceTimersByTimeAsync(1000);
  settle('https://tv', 'isAnotherProduct');
  settle('https://tv:8096');
  expect(await first).toMatchObject({ address: 'https://tv:8096' });
  expect(signals.every(({ aborted }) => aborted)).toBe(true);

  const second = connect('http://tv', new AbortController().signal);
  settle('http://tv:8096');
  await vi.advanceTimersByTimeAsync(3000);
  expect(await second).toMatchObject({ address: 'http://tv:8096' });
});

it('gives up when nobody waits any more', async () => {
  const silent = await listen(createServer());
  const leaving = new AbortController();
  const connecting = createConnector({ probe, isOnline: () => true })(silent, leaving.signal);
  leaving.abort();
  await expect(connecting).rejects.toMatchObject({ name: 'AbortError' });
});

function connectTo(address: string) {
  return createConnector({ probe, isOnline: () => true })(address, new AbortController().signal);
}

async function openSample() {
  const sample = await startSample({ library: EMPTY_LIBRARY });
  onTestFinished(sample.stop);
  return sample;
}

const listen = async (server: Server) => `http://127.0.0.1:${await listenInTest(server)}`;

/** What a reverse proxy does for a server below a path. */
function leadFrom(path: string, to: string): RequestListener {
  return async ({ url = '', headers }, response) => {
    if (!url.startsWith(`${path}/`)) return response.writeHead(404).end();
    const answer = await fetch(to + url.slice(path.length), {
      headers: { authorization: headers.authorization ?? '' },
    });
    response.writeHead(answer.status, { 'content-type': answer.headers.get('content-type') ?? '' });
    response.end(await answer.text());
  };
}
