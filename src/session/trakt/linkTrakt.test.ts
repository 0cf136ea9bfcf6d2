import { createServer } from 'node:http';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { startBackend } from '../../../sample/backend/startBackend';
import { ask } from '../../api/ask';
import { backendOperations } from '../../api/backend/backendOperations';
import { clientInfoAtom } from '../../core/ClientInfo';
import { store } from '../../core/host';
import { Preferences } from '../../core/Preferences';
import { listenInTest } from '../../host/http/listenInTest';
import { passOnInTest } from '../../host/http/passOnInTest';
import type { SavedUser } from '../../platform/Accounts';
import { openSession, selectUser, signOut } from '../accounts';
import { askForTrakt, linkTrakt, noteFailure, rememberCode, renewTrakt, unlinkTrakt } from './linkTrakt';
import { traktAtom, traktClientAtom, traktLinkAtom } from './traktAtom';

const disk = vi.hoisted(() => ({ users: [] as SavedUser[] }));
vi.mock('../../core/sendRequest', async () => ({
  sendRequest: (await import('../../host/http/sendFromTest')).sendFromTest,
}));
vi.mock('../../core/host', async () => ({
  store: (await import('jotai')).createStore(),
  shareNews: () => () => {},
  host: {
    async saveUser(user: SavedUser) {
      disk.users = disk.users.map(known => (known.id === user.id ? { ...known, ...user } : known));
    },
  },
}));
vi.mock('../../ui/controls/showInfo', () => ({ showInfo() {} })); // its question would come after the tests

const MEDIA_SERVER = 'http://media.example';
let maker: Awaited<ReturnType<typeof startBackend>>;
const warnings = vi.spyOn(console, 'warn').mockImplementation(() => {});

beforeAll(async () => {
  maker = await startBackend();
  return maker.stop;
});
beforeEach(async () => {
  maker.misbehave({});
  maker.backend.linked.clear();
  disk.users = ['anna', 'ben'].map(id => ({ id, name: id, signIn: { addresses: [MEDIA_SERVER], token: id } }));
  await restart();
});
afterEach(() => {
  expect(JSON.stringify(warnings.mock.calls)).not.toMatch(/[\da-f]{64}/);
});

async function restart(backendAddress = maker.address): Promise<void> {
  store.set(clientInfoAtom, { deviceId: 'page', deviceModel: 'Test', appVersion: '1.0.0', backendAddress } as never);
  const preferences = await Preferences.load({
    loadPreferences: async () => ({ currentUserIndexKey: 0 }),
    storePreference: async () => {},
  });
  openSession({ servers: [{ id: 1, publicAddress: MEDIA_SERVER }], users: structuredClone(disk.users) }, preferences);
}

const nameOfAccount = () => store.get(traktAtom)?.name;
/** As the browser does, once the user has said yes there. */
const allow = () => maker.backend.linked.add(store.get(traktLinkAtom)!.token);
async function link(): Promise<void> {
  await askForTrakt('/calendar');
  allow();
  await renewTrakt();
}

it('hears the answer after a restart too, and keeps the account without a network', async () => {
  await askForTrakt('/calendar');
  await renewTrakt();
  expect(nameOfAccount()).toBeUndefined();
  await restart();
  allow();
  await renewTrakt();
  expect(nameOfAccount()).toBe('Anna Sample');

  maker.misbehave({ status: 502 });
  await restart();
  await renewTrakt();
  expect(nameOfAccount()).toBe('Anna Sample');
});

it('hears a yes to the first question after a second one', async () => {
  await askForTrakt('/calendar');
  allow();
  await askForTrakt('/settings');
  await renewTrakt();
  expect(nameOfAccount()).toBe('Anna Sample');
});

it.each([
  ['allowed', 'Anna Sample', false],
  ['refused', undefined, false],
  [undefined, undefined, true],
] as const)('hears after a restart that a code was %s', async (decision, name, isStillAsked) => {
  const { token } = await askForTrakt('/calendar');
  const answer = await fetch(`${maker.address}/trakt/device/code`, { headers: { authorization: `Bearer ${token}` } });
  const { device_code } = (await answer.json()) as { device_code: string };
  await rememberCode(device_code);
  await restart();
  maker.backend.codes.get(device_code)!.decision = decision;
  await renewTrakt();
  expect([nameOfAccount(), store.get(traktLinkAtom)?.deviceCode]).toEqual([
    name,
    isStillAsked ? device_code : undefined,
  ]);
});

it('belongs to one user and one backend', async () => {
  await link();
  await selectUser('ben');
  expect(store.get(traktLinkAtom)).toBeUndefined();
  await selectUser('anna');
  expect(nameOfAccount()).toBe('Anna Sample');
  await restart('https://other.example');
  expect(store.get(traktLinkAtom)).toBeUndefined();
  await restart();
  await signOut();
  expect(disk.users[0]!.traktRefreshToken).toBeNull();
});

it('is unlinked by the user or by Trakt, not by a backend that fails', async () => {
  await link();
  maker.misbehave({ status: 500 });
  await expect(unlinkTrakt()).rejects.toThrow();
  expect(nameOfAccount()).toBe('Anna Sample');
  maker.misbehave({});
  await unlinkTrakt();
  expect([nameOfAccount(), maker.backend.linked.size]).toEqual([undefined, 0]);

  await link();
  maker.backend.linked.clear();
  const month = { startDate: '2026-03-01', days: 31 };
  await ask(store.get(traktClientAtom)!, backendOperations.getCalendarShows, month).catch(noteFailure);
  await expect.poll(nameOfAccount).toBeUndefined();
});

it('stays linked while a login page stands before the backend', async () => {
  let answer = passOnInTest(maker.address);
  await restart(`http://127.0.0.1:${await listenInTest(createServer((...exchange) => answer(...exchange)))}`);
  await link();
  answer = (_, response) => response.writeHead(401, { 'content-type': 'text/html' }).end('<form>');
  await renewTrakt();
  await expect(unlinkTrakt()).rejects.toThrow();
  expect(nameOfAccount()).toBe('Anna Sample');
});

it('is unlinked for whoever has asked, though another user is there by the answer', async () => {
  await link();
  await selectUser('ben');
  await link();
  maker.misbehave({ delayMs: 200 });
  const unlinking = unlinkTrakt().catch(() => {});
  await selectUser('anna');
  await unlinking;
  expect(nameOfAccount()).toBe('Anna Sample');
});

it.each([
  [{ name: 'Ada  Maria Low' }, 'Ada Maria'],
  [{ name: '', username: 'ada' }, ''],
  [{ username: 'ada' }, 'ada'],
])('calls the account %o “%s”', async (user, name) => {
  await askForTrakt('/');
  await linkTrakt(user as never);
  expect(nameOfAccount()).toBe(name);
});
