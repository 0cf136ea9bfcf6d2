import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { atom, createStore } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { openServerSocket } from '../../core/openServerSocket';
import { carrySocket } from '../../host/http/carrySocket';
import { returnsAtom, serverStateAtom } from '../session';
import { createServerEvents } from './createServerEvents';

const GREETING = '{"MessageType":"ForceKeepAlive","Data":60}';
const NEWS = '{"MessageType":"RestartRequired"}';

it('has one connection and hears everything once, however often it was dropped', async () => {
  const server = await openServer();
  const { host, onMessage, onNews, store } = await listen(server.address);
  for (let drops = 1; drops <= 100; drops++) {
    await expect.poll(() => server.clients.size, { interval: 2 }).toBe(1);
    for (const client of server.clients) client.terminate();
    await expect.poll(() => host.clients.size, { interval: 2 }).toBe(0);
    store.set(returnsAtom, drops); // no need to wait for the next try
    await expect.poll(() => onNews, { interval: 2 }).toHaveBeenCalledTimes(drops);
  }
  await expect.poll(() => server.clients.size).toBe(1);
  window.dispatchEvent(new Event('online'));
  await expect.poll(() => onNews).toHaveBeenCalledTimes(101);
  await expect.poll(() => [server.clients.size, host.clients.size]).toEqual([1, 1]);
  server.tell(NEWS);
  await expect.poll(() => onMessage).toHaveBeenCalledOnce();
});

it('follows the user from server to server', async () => {
  const [attic, cellar] = [await openServer(), await openServer()];
  const { host, use, onMessage, onNews } = await listen(attic.address);
  await expect.poll(() => attic.clients.size).toBe(1);

  use(cellar.address);
  await expect.poll(() => [attic.clients.size, cellar.clients.size]).toEqual([0, 1]);
  cellar.tell(NEWS);
  await expect.poll(() => onMessage).toHaveBeenCalledOnce();
  expect(onNews).not.toHaveBeenCalled();

  use(undefined);
  await expect.poll(() => [cellar.clients.size, host.clients.size]).toEqual([0, 0]);
});

it('tells once what was deleted from here, though the server tells it again', async () => {
  const server = await openServer();
  const { onNews, onMessage, tellNews } = await listen(server.address);
  await expect.poll(() => server.clients.size).toBe(1);
  const remove = (...ItemsRemoved: string[]) =>
    server.tell(JSON.stringify({ MessageType: 'LibraryChanged', Data: { ItemsRemoved } }));
  tellNews({ itemsRemoved: ['film'] });
  remove('film');
  await expect.poll(() => onMessage).toHaveBeenCalledTimes(1);
  expect(onNews).toHaveBeenCalledTimes(1);
  remove('another');
  await expect.poll(() => onNews).toHaveBeenCalledTimes(2);
});

async function openServer() {
  const server = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  server.on('connection', client => client.send(GREETING));
  onTestFinished(() => server.close());
  await once(server, 'listening');
  return Object.assign(server, {
    address: `ws://127.0.0.1:${(server.address() as AddressInfo).port}`,
    tell(text: string) {
      for (const client of server.clients) client.send(text);
    },
  });
}

/** The page's end of it and the host's, as they are in the app. */
async function listen(address: string) {
  const host = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  host.on('connection', socket => carrySocket(socket));
  onTestFinished(() => host.close());
  await once(host, 'listening');
  vi.stubGlobal('WebSocket', WebSocket);
  vi.stubGlobal('document', { baseURI: `ws://127.0.0.1:${(host.address() as AddressInfo).port}` });
  vi.stubGlobal('window', new EventTarget());

  const store = createStore();
  store.set(serverStateAtom, 'reachable');
  const socketAddressAtom = atom<string | undefined>(address);
  const [onMessage, onNews] = [vi.fn(), vi.fn()];
  const surroundings = {
    store,
    socketAddressAtom,
    openSocket: openServerSocket,
    shareMessages: () => () => {},
    onLost() {},
  };
  const events = createServerEvents(surroundings);
  events.onServerMessage(onMessage);
  events.onNews(onNews);
  events.onNews(() => {})();
  events.startEvents();
  const use = (next?: string) => store.set(socketAddressAtom, next);
  onTestFinished(() => use(undefined));
  return { host, store, use, onMessage, onNews, tellNews: events.tellNews };
}
