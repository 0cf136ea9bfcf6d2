import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { createBirpc } from 'birpc';
import { beforeAll, expect, it, onTestFinished, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { EMPTY_LIBRARY } from '../../sample/catalogue/EMPTY_LIBRARY';
import type { Library } from '../../sample/catalogue/Library';
import { SampleClient } from '../../sample/server/SampleClient';
import { startSample } from '../../sample/server/startSample';
import { callMessages } from '../common/callMessages';
import { clientInfoAtom } from '../core/ClientInfo';
import { store } from '../core/host';
import { Preferences } from '../core/Preferences';
import { askServer } from '../host/http/askServer';
import { carrySocket } from '../host/http/carrySocket';
import { createFarewells } from '../host/http/createFarewells';
import { serveRequests } from '../host/http/serveRequests';
import { isKeptOutAtom } from '../ui/cards/isServerAwayAtom';
import { accountAtom } from './accountAtom';
import { signOut } from './accounts';
import { keepFresh } from './keepFresh';
import { renewLibraries } from './libraries';
import { librariesAtom, librariesStatusAtom, serverStateAtom } from './session';
import { startSession } from './startSession';
import { onUserDataChanged } from './userData';

const FILM = '6f1e0c5f8f7e4a1d9a3b5c7d9e1f2a3b';
const libraryOf = (...names: string[]): Library => ({
  ...EMPTY_LIBRARY,
  views: names.map(Name => ({ Id: Name, Name, Type: 'CollectionFolder' })),
  items: [{ Id: FILM, Name: 'The Long Tide', Type: 'Movie' }],
});

let sample: Awaited<ReturnType<typeof startSample>>;
let anna: SampleClient;
let id: string;
const readLibraries = () => store.get(librariesAtom).map(({ name }) => name);

beforeAll(async () => {
  sample = await startSample({ library: libraryOf('Films') });
  anna = new SampleClient(sample.address);
  await anna.signIn();
  ({ Id: id } = (await (await anna.ask('GET /Users/Me')).json()) as { Id: string });
  await openHost();
  const preferences = await Preferences.load({
    loadPreferences: async () => ({ currentUserIndexKey: 0 }),
    storePreference: async () => {},
  });
  store.set(clientInfoAtom, { deviceId: 'page', deviceModel: 'Anna’s machine', appVersion: '1.0.0' } as never);
  const users = [{ id, name: 'anna', signIn: { addresses: [sample.address], token: anna.token } }];
  startSession({ servers: [{ id: 1, publicAddress: sample.address }], users }, preferences);
  return () => sample.stop();
});

it('goes on with who was signed in, and hears the server’s news for them', async () => {
  expect(store.get(accountAtom)).toMatchObject({ userId: id, server: { address: sample.address } });
  await expect.poll(() => [store.get(serverStateAtom), ...readLibraries()]).toEqual(['reachable', 'Films']);

  const onMarks = vi.fn();
  onUserDataChanged(onMarks);
  const readMarks = async () => {
    await anna.ask(`POST /UserPlayedItems/${FILM}`); // the page's socket may not be open yet
    return onMarks.mock.lastCall;
  };
  await expect.poll(readMarks).toMatchObject([[{ itemId: FILM, played: true }]]);
  sample.open(libraryOf('Films', 'Shows'));
  sample.tell('LibraryChanged', { ItemsAdded: ['Shows'] });
  await expect.poll(readLibraries).toEqual(['Films', 'Shows']);
});

it('knows what the user may do and wants now, and not only at the sign-in', async () => {
  const account = store.get(accountAtom);
  const isAdministrator = () => store.get(accountAtom)?.isAdministrator;
  await expect.poll(isAdministrator).toBe(true);
  expect(account?.wantsNextEpisode).toBe(true);
  const user = (await (await anna.ask('GET /Users/Me')).json()) as { Policy: object };
  const Configuration = { EnableNextEpisodeAutoPlay: false };
  sample.open(libraryOf('Shows'));
  sample.tell('UserUpdated', { ...user, Policy: { ...user.Policy, IsAdministrator: false }, Configuration });
  await expect.poll(isAdministrator).toBe(false);
  expect(account?.wantsNextEpisode).toBe(false);
  expect(store.get(accountAtom)).toBe(account); // else marks on their way would be forgotten as another user's
  await expect.poll(readLibraries).toEqual(['Shows']); // no other message tells of it
});

it('takes a server that starts for back only once it answers, and then asks again what it has missed', async () => {
  const film = { renew: vi.fn(async () => {}) };
  onTestFinished(keepFresh(film, () => true));
  sample.misbehave({ isLoading: true, dropsSockets: true });
  await expect.poll(() => store.get(serverStateAtom)).toBe('starting');
  const sockets = () => sample.received.filter(({ path }) => path.startsWith('/socket')).length;
  await expect.poll(sockets).toBeGreaterThan(1);
  sample.open(libraryOf('Films'));
  expect(film.renew).not.toHaveBeenCalled();

  sample.misbehave({});
  await expect.poll(() => film.renew.mock.calls.length, { timeout: 6000 }).toBeGreaterThan(0);
  await expect.poll(readLibraries).toEqual(['Films']);
});

it('asks again by itself what a server that is there has not answered', async () => {
  sample.misbehave({ status: 500, at: '/UserViews' });
  void renewLibraries();
  await expect.poll(() => store.get(librariesStatusAtom)).toBe('failed');
  const film = { renew: vi.fn(async () => {}) };
  onTestFinished(keepFresh(film, () => true));
  sample.misbehave({});
  await expect.poll(() => store.get(librariesStatusAtom), { timeout: 6000 }).toBe('loaded');
  expect(film.renew).toHaveBeenCalled();
});

it('knows whether the server keeps the user out now', async () => {
  for (const status of [403, undefined]) {
    sample.misbehave({ status, at: '/Users/Me' });
    window.dispatchEvent(new Event('focus'));
    await expect.poll(() => store.get(isKeptOutAtom)).toBe(status === 403);
  }
});

it('notices by any refusal that a child’s hours are over', async () => {
  sample.misbehave({ status: 403, at: '/User' });
  void renewLibraries();
  await expect.poll(() => store.get(isKeptOutAtom)).toBe(true);
  sample.misbehave({});
  window.dispatchEvent(new Event('focus'));
  await expect.poll(() => [store.get(isKeptOutAtom), store.get(librariesStatusAtom)]).toEqual([false, 'loaded']);
});

it('ends with who signs out', async () => {
  await signOut();
  expect([store.get(accountAtom), readLibraries()]).toEqual([undefined, []]);
});

/** What the page finds behind its address. It stays open: the page would look for it for ever. */
async function openHost(): Promise<void> {
  const host = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  await once(host, 'listening');
  const calls = { saveServer: async () => 1, saveUser: async () => {}, tellWindows: async () => {} };
  const farewells = createFarewells(askServer);
  host.on('connection', (socket, { url = '' }) => {
    if (url.startsWith('/requests')) serveRequests(socket, askServer, farewells);
    else if (url.startsWith('/sockets')) carrySocket(socket);
    else {
      const on = (receive: (message: string) => void) => socket.on('message', data => receive(String(data)));
      createBirpc(calls, { post: message => socket.send(message), on, ...callMessages });
    }
  });
  vi.stubGlobal('WebSocket', WebSocket);
  vi.stubGlobal('window', new EventTarget());
  vi.stubGlobal('location', { search: '' });
  vi.stubGlobal('document', { baseURI: `ws://127.0.0.1:${(host.address() as AddressInfo).port}/` });
}
