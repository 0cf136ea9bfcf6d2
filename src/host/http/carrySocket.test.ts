import { once } from 'node:events';
import { writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { createServer as createSecureServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { expect, it, onTestFinished, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { listenInTest } from './listenInTest';
import { testCertificate } from './testCertificate';

it('carries both ways, but tells a server without a trusted certificate nothing', async () => {
  const server = createSecureServer(testCertificate);
  const onUpgrade = vi.fn();
  server.on('upgrade', onUpgrade);
  new WebSocketServer({ server }).on('connection', client => {
    client.send('first');
    client.on('message', text => client.send(`${text} back`));
  });
  const address = `wss://127.0.0.1:${await listenInTest(server)}/socket?ApiKey=secret`;
  expect(await endOf(await openPage(address))).toBe('');
  expect(onUpgrade).not.toHaveBeenCalled();

  const authorities = join(makeTestFolder(), 'authorities.pem');
  writeFileSync(authorities, testCertificate.cert);
  vi.stubEnv('SSL_CERT_FILE', authorities);
  const page = await openPage(address);
  expect(await nextOf(page)).toBe('first');
  page.send('there and');
  expect(await nextOf(page)).toBe('there and back');
});

it('ends with the server and with the page, and tells how the server has refused', async () => {
  const server = createServer();
  const sockets = new WebSocketServer({ noServer: true });
  server.on('upgrade', (request, stream, head) => {
    if (request.url === '/refused') stream.end('HTTP/1.1 401 Unauthorized\r\n\r\n');
    else sockets.handleUpgrade(request, stream, head, client => client.send('first'));
  });
  const address = `ws://127.0.0.1:${await listenInTest(server)}`;
  expect(await endOf(await openPage(`${address}/refused`))).toBe('401');

  const [stays, leaves] = [await openPage(address), await openPage(address)];
  await Promise.all([stays, leaves].map(nextOf));
  leaves.close();
  await expect.poll(() => sockets.clients.size).toBe(1);
  const end = endOf(stays);
  for (const client of sockets.clients) client.terminate();
  expect(await end).toBe('');
});

it('lets a talkative server wait for a busy page, and loses nothing', async () => {
  const server = createServer();
  const sockets = new WebSocketServer({ server });
  const numbers = Array.from({ length: 50 }, (_, i) => String(i));
  sockets.on('connection', client => client.send('first'));
  const page = await openPage(`ws://127.0.0.1:${await listenInTest(server)}`);
  await nextOf(page);
  page.pause();
  const [client] = sockets.clients;
  for (const number of numbers) client!.send(number.padEnd(1024 ** 2));
  await wait(300); // enough for the host to take all of it
  expect(client!.bufferedAmount).toBeGreaterThan(20 * 1024 ** 2);

  const heard: string[] = [];
  page.on('message', text => heard.push(String(text).trim()));
  page.resume();
  await expect.poll(() => heard).toEqual(numbers);
});

/** The page's end of a socket that a host carries, which has just been started. */
async function openPage(address: string): Promise<WebSocket> {
  vi.resetModules();
  const { carrySocket } = await import('./carrySocket');
  const host = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  host.on('connection', socket => carrySocket(socket));
  onTestFinished(() => host.close());
  await once(host, 'listening');
  const page = new WebSocket(`ws://127.0.0.1:${(host.address() as AddressInfo).port}`);
  onTestFinished(() => page.terminate());
  await once(page, 'open');
  page.send(address);
  return page;
}

const nextOf = async (page: WebSocket) => String((await once(page, 'message'))[0]);
const endOf = async (page: WebSocket) => String((await once(page, 'close'))[1]);
