import { once } from 'node:events';
import { readdirSync, statSync, truncateSync } from 'node:fs';
import { createServer, type RequestListener } from 'node:http';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { askServer } from '../http/askServer';
import { listenInTest } from '../http/listenInTest';
import { servePictures } from './servePictures';
import { signInForPictures } from './signInForPictures';

it('loads a picture once, for several who ask, and for later starts without the server', async () => {
  let asked = 0;
  let wanted = 0;
  const server = await open(async (_, response) => {
    asked++;
    await expect.poll(() => wanted).toBe(2);
    response.writeHead(200, { 'content-type': 'image/webp' }).end('picture');
  });
  const folder = makeTestFolder();
  const poster = `${server.address}poster?tag=1`;
  const serve = servePictures(folder, askServer);
  const host = await open((request, response) => {
    wanted++;
    serve(request, response);
  });
  expect(await Promise.all([get(host, poster), get(host, poster)])).toEqual([PICTURE, PICTURE]);
  expect(asked).toBe(1);

  server.close();
  expect(await get(host, poster)).toEqual(PICTURE);
  const nextStart = await open(servePictures(folder, askServer));
  expect(await get(nextStart, poster)).toEqual(PICTURE);

  const [file = ''] = readdirSync(folder).map(name => join(folder, name));
  truncateSync(file, statSync(file).size - 1); // as when the power fails before the disk has all of it
  expect(await get(nextStart, poster)).toMatchObject({ status: 404 });
});

it('shows a picture in another size and quality than wanted while its server is away', async () => {
  const server = await open((_, response) => response.writeHead(200, { 'content-type': 'image/webp' }).end('picture'));
  const host = await open(servePictures(makeTestFolder(), askServer));
  const poster = `${server.address}poster?tag=1&quality=80&fillWidth=`;
  await get(host, `${poster}600`);
  server.close();
  expect(await get(host, `${poster.replace('quality=80', 'quality=96')}220&fillHeight=330`)).toEqual(PICTURE);
});

it('tells a server who asks for its pictures, and no other server', async () => {
  const heard: unknown[] = [];
  const openServer = () =>
    open(({ headers }, response) => {
      heard.push(headers.authorization);
      response.writeHead(200, { 'content-type': 'image/webp' }).end('picture');
    });
  const [backend, other] = [await openServer(), await openServer()];
  const { ask, calls } = signInForPictures(askServer);
  const host = await open(servePictures(makeTestFolder(), ask));
  await calls.signInForPictures({ address: `${backend.address}api`, headers: { Authorization: 'Bearer t0ken' } });
  for (const { address } of [backend, other]) await get(host, `${address}poster`);
  await calls.signInForPictures();
  await get(host, `${backend.address}banner`);
  expect(heard).toEqual(['Bearer t0ken', undefined, undefined]);
});

it('stops a request that nobody waits for any more', async () => {
  const server = createServer();
  const { address } = await open((request, response) => void server.emit('request', request, response));
  const host = await open(servePictures(makeTestFolder(), askServer));
  const leaving = new AbortController();
  const left = fetch(pictureAddress(host, `${address}poster`), { signal: leaving.signal }).catch(() => 'left');
  const [, response] = await once(server, 'request');
  leaving.abort();
  await once(response, 'close');
  expect(await left).toBe('left');
});

it.each<[what: string, asksAgain: 'soon' | 'later', answer: RequestListener]>([
  [
    'a page',
    'soon',
    (_, response) => response.writeHead(200, { 'content-type': 'text/html' }).end('<script></script>'),
  ],
  ['a drawing', 'soon', (_, response) => response.writeHead(200, { 'content-type': 'image/svg+xml' }).end('<svg/>')],
  [
    'a picture that the server misses',
    'later',
    (_, response) => response.writeHead(404, { 'content-type': 'application/json' }).end('"None"'),
  ],
  ['a server that is away behind its proxy', 'soon', (_, response) => response.writeHead(404).end('No backend')],
  [
    'a broken answer',
    'soon',
    (_, response) => response.writeHead(200, { 'content-length': 9 }).write('half', () => response.destroy()),
  ],
])('hands out no picture for %s, and lets the page ask again %s', async (_, asksAgain, answer) => {
  const server = await open(answer);
  const host = await open(servePictures(makeTestFolder(), askServer));
  expect(await get(host, server.address)).toMatchObject({ status: 404, text: '' });
  const { headers } = await fetch(pictureAddress(host, server.address));
  expect(headers.has('cache-control')).toBe(asksAgain === 'later');
  expect(await get(host, 'file:///etc/passwd')).toMatchObject({ status: 404, text: '' });
});

it('keeps to its room on the disk, and lets go what was seen longest ago', async () => {
  const asked: string[] = [];
  const server = await open(({ url = '' }, response) => {
    asked.push(url);
    response.writeHead(200, { 'content-type': 'image/png' }).end('x'.repeat(1000));
  });
  const host = await open(servePictures(makeTestFolder(), askServer, 5000));
  const see = (name: number) => get(host, `${server.address}${name}`);
  const countLoads = (name: number) => asked.filter(url => url === `/${name}`).length;
  for (let i = 1; i < 8; i++) {
    await see(0);
    await see(i);
  }
  await expect.poll(() => see(1).then(() => countLoads(1))).toBe(2);
  expect(countLoads(0)).toBe(1);
});

const PICTURE = { status: 200, type: 'image/webp', text: 'picture' };

async function open(answer: RequestListener) {
  const server = createServer(answer);
  const port = await listenInTest(server);
  const close = () => {
    server.close();
    server.closeAllConnections();
  };
  return { address: `http://127.0.0.1:${port}/`, close };
}

const pictureAddress = (host: { address: string }, of: string) => `${host.address}?${new URLSearchParams({ of })}`;

async function get(host: { address: string }, of: string) {
  const answer = await fetch(pictureAddress(host, of));
  return { status: answer.status, type: answer.headers.get('content-type'), text: await answer.text() };
}
