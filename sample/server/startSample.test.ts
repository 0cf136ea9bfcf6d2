import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { WebSocket } from 'ws';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { EMPTY_LIBRARY } from '../catalogue/EMPTY_LIBRARY';
import type { Library } from '../catalogue/Library';
import { SampleClient } from './SampleClient';
import { startSample } from './startSample';

const FILM = 'ade841b0f704f8da1cbaa3ae20d128c4';
const LIBRARY: Library = {
  ...EMPTY_LIBRARY,
  items: [{ Id: FILM, Name: 'The Long Tide', Type: 'Movie', RunTimeTicks: 1_000_000_000 }],
};

it.each([
  ['in the middle', 500_000_000, { PlaybackPositionTicks: 500_000_000, Played: false }],
  ['after a moment', 49_000_000, { PlaybackPositionTicks: 0, Played: false }],
  ['during the credits', 910_000_000, { PlaybackPositionTicks: 0, Played: true }],
])('tells all devices of a user when a film was stopped %s', async (_, PositionTicks, marks) => {
  const { sample, client } = await start();
  const socket = client.openSocket();
  await once(socket, 'message');
  await client.ask('POST /Sessions/Playing', { ItemId: FILM });
  await client.ask('POST /Sessions/Playing/Progress', { ItemId: FILM, PositionTicks });
  await client.ask('POST /Sessions/Playing/Stopped', { ItemId: FILM, PositionTicks });
  const { MessageType, Data } = await readMessage(socket);
  expect(MessageType).toBe('UserDataChanged');
  expect(Data.UserDataList).toContainEqual(expect.objectContaining({ ItemId: FILM, PlayCount: 1, ...marks }));
  expect(sample.received.at(-1)).toMatchObject({
    method: 'POST',
    path: '/Sessions/Playing/Stopped',
    headers: { authorization: expect.stringContaining(client.token) },
    body: { PositionTicks },
  });
});

it.each<[call: string, body?: unknown]>([
  ['POST /Sessions/Playing/Progress', { ItemId: FILM, PositionTicks: 0.5 }],
  ['POST /Sessions/Playing/Progress', { ItemId: 'film 1' }],
  ['POST /Sessions/Playing', { ItemId: FILM, PlayMethod: 'unknown_default_open_api' }],
  ['POST /Sessions/Playing'],
  ['POST /Sessions/Capabilities/Full', { PlayableMediaTypes: 'Audio' }],
  [`POST /Items/${FILM}/Refresh?metadataRefreshMode=Everything`],
  [`POST /Items/${FILM}/Refresh?replaceAllImages=1`],
  ['GET /DisplayPreferences/clientSettings'],
  ['GET /Sessions?activeWithinSeconds=soon'],
])('refuses what a real server could not read: %s %j', async (call, body) => {
  const { client } = await start();
  expect((await client.ask(call, body)).status).toBe(400);
});

it('drops a client that stays silent, and refuses one with a wrong token', async () => {
  const { client } = await start({ keepAliveSeconds: 0.2 });
  const [talking, silent] = [client.openSocket(), client.openSocket()];
  talking.on('message', message => {
    if (String(message).includes('ForceKeepAlive')) talking.send('{"MessageType":"KeepAlive"}');
  });
  const [code] = await once(silent, 'close');
  expect(code).toBe(1006); // without a closing frame
  expect(talking.readyState).toBe(WebSocket.OPEN);

  client.token = 'wrong';
  await expect(once(client.openSocket(), 'open')).rejects.toThrow('403');
});

it('tells apps on the network where it is', async () => {
  const { sample } = await start({ discoveryPort: 0 });
  const socket = createSocket('udp4');
  onTestFinished(() => void socket.close());
  socket.send('who is JellyfinServer?', sample.discoveryPort, '127.0.0.1');
  const [answer] = await once(socket, 'message');
  expect(JSON.parse(String(answer))).toMatchObject({ Address: sample.address, Name: 'Sample library' });
});

it('knows at its next start who has signed in, and what was played', async () => {
  const stateFile = join(makeTestFolder(), 'state.json');
  const first = await start({ stateFile });
  await first.client.ask('POST /Sessions/Playing/Stopped', { ItemId: FILM, PositionTicks: 500_000_000 });
  await first.sample.stop();

  const sample = await startSample({ library: LIBRARY, stateFile });
  onTestFinished(sample.stop);
  const client = new SampleClient(sample.address);
  client.token = first.client.token;
  const socket = client.openSocket();
  await once(socket, 'message');
  await client.ask('POST /Sessions/Playing', { ItemId: FILM });
  expect((await readMessage(socket)).Data.UserDataList[0]).toMatchObject({ PlaybackPositionTicks: 500_000_000 });
});

it('looks like a server that is starting until it has its library', async () => {
  const sample = await startSample({});
  onTestFinished(sample.stop);
  const client = new SampleClient(sample.address);
  const info = async () => (await client.ask('GET /System/Info/Public')).json();
  expect(await info()).toMatchObject({ productName: 'Jellyfin Server' });
  const { status, headers } = await client.ask('GET /QuickConnect/Enabled');
  expect([status, headers.get('retry-after')]).toEqual([503, '5']);
  sample.open(LIBRARY);
  expect(await info()).toMatchObject({ ProductName: 'Jellyfin Server' });
});

it('misbehaves until it is told to stop', async () => {
  const { sample, client } = await start();
  const socket = client.openSocket();
  const statusOf = async (call: string) => (await client.ask(call)).status;

  sample.misbehave({ status: 500, at: '/users' });
  expect(await Promise.all(['GET /Users/Me', 'GET /System/Info'].map(statusOf))).toEqual([500, 200]);
  sample.misbehave({ breaksOff: true });
  const half = await client.ask('GET /Users/Me');
  await expect(half.text()).rejects.toThrow();
  sample.misbehave({ version: '10.7.7' });
  expect(await (await client.ask('GET /System/Info/Public')).json()).toMatchObject({ Version: '10.7.7' });
  sample.misbehave({});
  expect(await statusOf('GET /Users/Me')).toBe(200);
  expect(socket.readyState).toBe(WebSocket.OPEN);
  sample.misbehave({ signsOut: true });
  await once(socket, 'close');
  expect(await statusOf('GET /Users/Me')).toBe(401);
});

/** With somebody who has signed in. */
async function start(options: Parameters<typeof startSample>[0] = {}) {
  const sample = await startSample({ library: LIBRARY, ...options });
  onTestFinished(sample.stop);
  const client = new SampleClient(sample.address);
  await client.signIn();
  return { sample, client };
}

async function readMessage(socket: WebSocket) {
  const [message] = await once(socket, 'message');
  return JSON.parse(String(message));
}
