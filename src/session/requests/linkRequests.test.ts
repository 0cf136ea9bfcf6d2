import { writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { createServer as createSafeServer } from 'node:https';
import { join } from 'node:path';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { startRequestService } from '../../../sample/requests/startRequestService';
import { ask } from '../../api/ask';
import { requestOperations } from '../../api/seerr/requestOperations';
import { clientInfoAtom } from '../../core/ClientInfo';
import { store } from '../../core/host';
import { Preferences } from '../../core/Preferences';
import { listenInTest } from '../../host/http/listenInTest';
import { passOnInTest } from '../../host/http/passOnInTest';
import { testCertificate } from '../../host/http/testCertificate';
import type { SavedServer, SavedUser } from '../../platform/Accounts';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { openSession, selectUser } from '../accounts';
import { type LinkValues, linkRequests, unlinkRequests } from './linkRequests';
import { followRequests, reopenRequests } from './reopenRequests';
import { hasRequestsLinkAtom, requestsAtom, signedInAtom } from './requestsAtom';

const disk = vi.hoisted(() => ({ servers: [] as SavedServer[], users: [] as SavedUser[] }));
vi.mock('../../core/sendRequest', async () => ({
  sendRequest: (await import('../../host/http/sendFromTest')).sendFromTest,
}));
vi.mock('../../core/host', async () => ({
  store: (await import('jotai')).createStore(),
  shareNews: () => () => {},
  host: {
    async saveServer(server: SavedServer) {
      disk.servers = [server];
      return server.id;
    },
    async saveUser(user: SavedUser) {
      disk.users = disk.users.map(known => (known.id === user.id ? { ...known, ...user } : known));
    },
  },
}));

const MEDIA_SERVER = 'http://media.example';
let service: Awaited<ReturnType<typeof startRequestService>>;
let other: typeof service;
const warnings = vi.spyOn(console, 'warn').mockImplementation(() => {});

beforeAll(async () => {
  [service, other] = [await startRequestService(), await startRequestService()];
  return () => Promise.all([service.stop(), other.stop()]);
});
beforeEach(async () => {
  service.misbehave({});
  other.received.length = 0;
  disk.servers = [{ id: 1, publicAddress: MEDIA_SERVER }];
  disk.users = ['anna', 'ben'].map(id => ({ id, name: id, signIn: { addresses: [MEDIA_SERVER], token: id } }));
  await restart();
});
afterEach(() => {
  expect(JSON.stringify(warnings.mock.calls)).not.toMatch(/s3cret|s%3A/);
});

async function restart(): Promise<void> {
  store.set(clientInfoAtom, { deviceId: 'page', deviceModel: 'Test', appVersion: '1.0.0' } as never);
  store.set(signedInAtom, undefined);
  const preferences = await Preferences.load({
    loadPreferences: async () => ({ currentUserIndexKey: 0 }),
    storePreference: async () => {},
  });
  openSession(structuredClone(disk), preferences);
}

const link = (values: Partial<LinkValues> = {}) =>
  linkRequests({ url: service.address, type: 'jellyfin', username: 'anna', password: 'sample', ...values });
const whoAsks = () => store.get(requestsAtom)?.user.email?.split('@')[0];

it('links each user for themselves, and goes on after a restart', async () => {
  await link({ url: `${service.address.replace('http://', '')}/some/path` });
  expect(disk.servers[0]!.jellyseerrAddress).toBe(`${service.address}/api/v1`);
  expect(whoAsks()).toBe('anna');

  await selectUser('ben');
  expect([whoAsks(), store.get(hasRequestsLinkAtom)]).toEqual([undefined, false]);
  await link({ type: 'local', username: 'leo@sample.example' });
  expect(whoAsks()).toBe('leo');
  await selectUser('anna');
  await restart();
  expect(await reopenRequests()).toMatchObject({ user: { jellyfinUsername: 'anna' } });

  await unlinkRequests();
  expect([whoAsks(), store.get(hasRequestsLinkAtom)]).toEqual([undefined, false]);
  await selectUser('ben');
  expect(await reopenRequests()).toMatchObject({ user: { email: 'leo@sample.example' } });
  await unlinkRequests();
  expect(disk.servers[0]!.jellyseerrAddress).toBeUndefined();
  expect(disk.users.map(({ jellyseerrCookie }) => jellyseerrCookie)).toEqual([null, null]);
});

it('goes on as the account that another window has linked', async () => {
  await link();
  const earlier = store.get(signedInAtom);
  await link({ type: 'local', username: 'leo@sample.example' });
  store.set(signedInAtom, earlier);
  expect(await reopenRequests()).toMatchObject({ user: { email: 'leo@sample.example' } });
});

it.each<[string, Partial<LinkValues>]>([
  ['a wrong password', { password: 's3cret' }],
  ['an address at which nobody is', { url: 'http://127.0.0.1:1' }],
  ['no address', { url: 'file:///etc' }],
])('keeps the link that works after an attempt with %s', async (_, values) => {
  await link();
  await expect(link(values)).rejects.toThrow();
  expect(whoAsks()).toBe('anna');
  await restart();
  expect(await reopenRequests()).toBeDefined();
});

it('shows the session of one service to no other, nor a password to another program', async () => {
  await link();
  await selectUser('ben');
  other.misbehave({ content: { program: 'another' } });
  await expect(link({ url: other.address })).rejects.toThrow('no request service');
  expect(other.received).toEqual([{ name: 'GET /status', cookie: undefined }]);

  other.misbehave({});
  await link({ url: other.address, username: 'ben' });
  await selectUser('anna');
  expect(await reopenRequests()).toBeUndefined();
  const cookies = [...service.service.sessions.keys()];
  expect(other.received.filter(({ cookie }) => cookie && cookies.includes(cookie))).toEqual([]);
});

it('links the service that an address leads on to, unless it is on another machine', async () => {
  let location = service.address;
  const door = createServer(({ url }, response) => response.writeHead(301, { location: location + url }).end());
  const url = `http://127.0.0.1:${await listenInTest(door)}`;
  await link({ url });
  expect([whoAsks(), disk.servers[0]!.jellyseerrAddress]).toEqual(['anna', `${service.address}/api/v1`]);

  location = other.address.replace('127.0.0.1', 'localhost');
  await expect(link({ url })).rejects.toThrow('no request service');
  expect(other.received).toEqual([{ name: 'GET /status', cookie: undefined }]);
});

it('follows a service to the safe address of its machine, with all who are linked', async () => {
  let answer = passOnInTest(service.address);
  const safeAddress = `https://127.0.0.1:${await listenInTest(createSafeServer(testCertificate, answer))}`;
  const authorities = join(makeTestFolder(), 'authorities.pem');
  writeFileSync(authorities, testCertificate.cert);
  vi.stubEnv('SSL_CERT_FILE', authorities);
  const url = `http://127.0.0.1:${await listenInTest(createServer((...exchange) => answer(...exchange)))}`;
  await link({ url });
  await selectUser('ben');
  await link({ url, username: 'ben' });

  answer = ({ url }, response) => response.writeHead(301, { location: safeAddress + url }).end();
  const requests = store.get(requestsAtom)!;
  const error = await ask(requests.client, requestOperations.getCurrentUser).catch(error => error);
  expect(await followRequests(requests, error)).toMatchObject({ user: { jellyfinUsername: 'ben' } });
  expect(disk.servers[0]!.jellyseerrAddress).toBe(`${safeAddress}/api/v1`);
  await selectUser('anna');
  expect(await reopenRequests()).toMatchObject({ user: { jellyfinUsername: 'anna' } });
});

it.each([
  ['fails', { status: 500 }],
  ['is another program by now', { content: 'hello' }],
  ['has another version', { content: { permissions: 'all' } }],
])('is not linked while the service %s, and is again once that is over', async (_, misbehaviour) => {
  await link();
  await restart();
  service.misbehave(misbehaviour);
  expect([await reopenRequests(), store.get(hasRequestsLinkAtom)]).toEqual([undefined, true]);
  service.misbehave({});
  expect(await reopenRequests()).toBeDefined();
});

it('can be linked again after the service has ended the session', async () => {
  await link();
  await restart();
  service.misbehave({ signsOut: true });
  expect(await reopenRequests()).toBeUndefined();
  await link();
  expect(whoAsks()).toBe('anna');
});
