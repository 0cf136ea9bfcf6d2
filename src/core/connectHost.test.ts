import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { createBirpc } from 'birpc';
import { expect, it, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { callMessages } from '../common/callMessages';
import { connectHost } from './connectHost';

it('connects with the first call, and again after each loss: what was under way fails, what comes next waits', async () => {
  const door = await openDoor();
  const onConnectionChange = vi.fn();
  const host = connectHost({} as never, onConnectionChange);
  await new Promise(resolve => setTimeout(resolve, 50));
  expect(door.clients.size).toBe(0);

  expect(await host.openWebPage('https://maker.example/')).toBe(true);
  const lost = host.findServers();
  await expect.poll(() => door.findServers).toHaveBeenCalled();
  for (const client of door.clients) client.terminate();
  await expect(lost).rejects.toMatchObject({ trouble: 'connectionLost' });
  expect(await host.openWebPage('https://maker.example/again')).toBe(true);
  expect(onConnectionChange.mock.calls).toEqual([[true], [false], [true]]);
});

/** The host's side of it, which stays open: the page would look for it for ever. */
async function openDoor() {
  const door = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  await once(door, 'listening');
  const findServers = vi.fn(() => new Promise(() => {})); // it never ends
  door.on('connection', socket =>
    createBirpc(
      { findServers, openWebPage: async () => true },
      {
        post: message => socket.send(message),
        on: receive => socket.on('message', data => receive(String(data))),
        ...callMessages,
      },
    ),
  );
  vi.stubGlobal('WebSocket', WebSocket);
  vi.stubGlobal('location', { search: '' });
  vi.stubGlobal('document', { baseURI: `ws://127.0.0.1:${(door.address() as AddressInfo).port}/` });
  return Object.assign(door, { findServers });
}
