import { createStore } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import { startSample } from '../../../sample/server/startSample';
import { AuthenticationResult, PublicSystemInfo } from '../../api/jellyfin/models';
import { clientInfoAtom } from '../../core/ClientInfo';
import { Preferences } from '../../core/Preferences';
import { sendFromTest } from '../../host/http/sendFromTest';
import { keepAccounts } from '../../storage/keepAccounts';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { openDatabase } from '../../storage/openDatabase';
import { openPreferences } from '../../storage/openPreferences';
import { openSecrets } from '../../storage/openSecrets';
import { currentUserAtom, sessionAtom } from '../session';
import type { Accounts } from './accounts';
import { createServerManager } from './createServerManager';

/** What a user can do: "attic" and "cellar" are servers, each with an anna, a ben and a mia without password. */
const STEPS = ['add attic', 'add cellar', 'use attic', 'use cellar', 'remove attic', 'remove cellar'] as const;
const SIGN_INS = ['sign in anna', 'sign in ben', 'sign out', 'be anna', 'be ben', 'restart', 'expire'] as const;
type Step =
  | (typeof STEPS)[number]
  | (typeof SIGN_INS)[number]
  | 'sign in mia'
  | 'restart locked'
  | 'hear another window'
  | 'expire unsaved';

vi.spyOn(console, 'warn').mockImplementation(() => {}); // each refused token is logged

it.each<[steps: Step[], who: string]>([
  [['add attic'], 'nobody at attic'],
  [['add attic', 'sign in anna'], 'anna at attic'],
  [['add attic', 'sign in anna', 'sign in anna', 'restart'], 'anna at attic'],
  [['add attic', 'sign in anna', 'restart locked', 'restart'], 'anna at attic'],
  [['add attic', 'sign in anna', 'add attic'], 'anna at attic'],
  [['add attic', 'sign in anna', 'add cellar'], 'nobody at cellar'],
  [['add attic', 'sign in anna', 'add cellar', 'sign in ben', 'use attic'], 'anna at attic'],
  [['add attic', 'sign in anna', 'add cellar', 'sign in ben', 'use attic', 'restart'], 'anna at attic'],
  [['add attic', 'sign in anna', 'add cellar', 'sign in ben', 'remove attic'], 'ben at cellar'],
  [['add attic', 'sign in anna', 'add cellar', 'sign in ben', 'remove cellar'], 'nobody nowhere'],
  [['add attic', 'sign in anna', 'add cellar', 'remove cellar', 'restart'], 'nobody at attic'],
  [['add attic', 'sign in anna', 'sign in ben', 'be anna'], 'anna at attic'],
  [['add attic', 'sign in anna', 'sign in ben', 'sign out', 'be ben'], 'nobody at attic'],
  [['add attic', 'sign in anna', 'sign out', 'restart'], 'nobody at attic'],
  [['add attic', 'sign in anna', 'sign in ben', 'add cellar', 'use attic'], 'ben at attic'],
  [['add attic', 'sign in anna', 'sign in ben', 'sign out', 'add cellar', 'use attic'], 'nobody at attic'],
  [['add attic', 'sign in anna', 'sign in ben', 'sign out', 'add cellar', 'restart', 'use attic'], 'nobody at attic'],
  [['add attic', 'sign in anna', 'remove attic', 'add attic'], 'nobody at attic'],
  [['add attic', 'sign in anna', 'expire', 'restart'], 'nobody at attic'],
  [['add attic', 'sign in anna', 'expire unsaved'], 'nobody at attic'],
])('%j ends with %s', async (steps, who) => {
  const app = await openApp();
  for (const step of steps) await app.take(step);
  expect(await app.whoAsks()).toBe(who);
});

const ANNA_AT_BOTH: Step[] = ['add attic', 'sign in anna', 'add cellar', 'sign in anna', 'use attic'];
const BEN_AT_ATTIC: Step[] = [...ANNA_AT_BOTH, 'sign in ben'];
const BEN_CAME_FIRST: Step[] = ['add attic', 'sign in ben', 'add cellar', 'sign in anna', 'use attic', 'sign in anna'];

it.each<[steps: Step[], who: string]>([
  [[...ANNA_AT_BOTH, 'restart', 'use cellar'], 'anna at cellar'],
  [[...BEN_AT_ATTIC, 'use cellar'], 'nobody at cellar'],
  [[...BEN_AT_ATTIC, 'use cellar', 'use attic'], 'ben at attic'],
  [[...BEN_AT_ATTIC, 'restart', 'use cellar'], 'nobody at cellar'],
  [[...BEN_AT_ATTIC, 'add cellar'], 'nobody at cellar'],
  [[...BEN_AT_ATTIC, 'remove attic', 'use cellar'], 'nobody at cellar'],
  [[...BEN_AT_ATTIC, 'remove attic', 'restart', 'add attic', 'use cellar'], 'nobody at cellar'],
  [[...BEN_AT_ATTIC, 'be anna', 'use cellar'], 'anna at cellar'],
  [[...BEN_AT_ATTIC, 'be anna', 'sign out', 'use cellar'], 'nobody at cellar'],
  [[...BEN_AT_ATTIC, 'use cellar', 'sign in ben', 'use attic', 'be anna', 'use cellar'], 'anna at cellar'],
  [[...BEN_AT_ATTIC, 'restart', 'use cellar', 'sign in anna', 'use attic'], 'anna at attic'],
  [[...BEN_AT_ATTIC, 'use cellar', 'sign in mia', 'use attic'], 'nobody at attic'],
  [[...BEN_AT_ATTIC, 'use cellar', 'sign in mia', 'use attic', 'sign in anna', 'use cellar'], 'anna at cellar'],
  [[...BEN_CAME_FIRST, 'use cellar', 'sign in anna', 'use attic'], 'anna at attic'],
  [
    ['add cellar', 'sign in ben', 'restart', 'add attic', 'sign in anna', 'sign in mia', 'use cellar'],
    'nobody at cellar',
  ],
  [[...BEN_AT_ATTIC, 'remove attic', 'add attic', 'sign in ben', 'restart', 'use cellar'], 'nobody at cellar'],
  [[...BEN_CAME_FIRST, 'be ben', 'use cellar'], 'nobody at cellar'],
  [['add attic', 'sign in mia', 'add cellar', 'sign in anna', 'sign in ben', 'use attic'], 'nobody at attic'],
  [['add attic', 'sign in mia', 'add cellar', 'sign in ben', 'use attic', 'use cellar'], 'ben at cellar'],
])('asks whoever could be somebody else: %j ends with %s', async (steps, who) => {
  const app = await openApp();
  for (const step of steps) await app.take(step);
  expect(await app.whoAsks()).toBe(who);
});

it('has the right user at the right server after any number of steps, and after a restart', async () => {
  const app = await openApp();
  const steps = [...STEPS, ...SIGN_INS, ...SIGN_INS];
  let random = 7;
  for (let taken = 0; taken < 80; taken++) {
    random = (random * 48271) % 0x7fffffff;
    await app.take(steps[random % steps.length]!);
    const who = await app.whoAsks();
    await app.take('restart');
    // The only saved server needs no choice.
    if (who !== 'nobody nowhere') expect(await app.whoAsks()).toBe(who);
  }
});

it.each<[isLimited: boolean, steps: Step[]]>([
  [false, ['add attic', 'sign in anna', 'add cellar', 'sign in mia']],
  [true, ['add attic', 'sign in anna', 'sign in mia']],
  [true, ['add attic', 'sign in anna', 'sign in mia', 'restart']],
  [false, ['add attic', 'sign in mia', 'sign in anna']],
])('says %s of whether others’ downloads are kept from a user after %j', async (isLimited, steps) => {
  const app = await openApp();
  for (const step of steps) await app.take(step);
  expect(app.limitedTo() !== undefined).toBe(isLimited);
});

it('keeps nothing of a server that was removed', async () => {
  const app = await openApp();
  for (const step of ['add attic', 'sign in anna', 'sign in ben', 'sign out'] as const) await app.take(step);
  const { users } = await app.readSaved();
  for (const { id } of users) await app.preferences().store(`homeRows_${id}`, 'resume');
  await app.take('remove attic');
  expect(await app.readSaved()).toEqual({ servers: [], users: [], preferences: { wasShared: true } });
});

it('forgets the picture of a user who has none any more', async () => {
  const app = await openApp();
  await app.take('add attic');
  await app.take('sign in anna');
  const readUser = async () => (await app.readSaved()).users[0]!;
  const { id } = await readUser();
  await app.manager().renewUser({ id, primaryImageTag: 'tag' });
  expect((await readUser()).primaryImageTag).toBe('tag');
  await app.manager().renewUser({ id });
  expect((await readUser()).primaryImageTag).toBeUndefined();
});

it('saves the new name of a server, and stays at the current one', async () => {
  const app = await openApp();
  await app.take('add attic');
  const [{ publicAddress: address = '', reference } = {}] = (await app.readSaved()).servers;
  await app.take('add cellar');
  const info = { serverName: 'loft', version: '12.1.0', id: reference };
  await app.manager().renewServer({ address, info });
  await app.manager().renewServer({ address: 'http://gone', info });
  expect((await app.readSaved()).servers).toMatchObject([
    { serverName: 'loft', version: '12.1.0', reference },
    { serverName: 'cellar' },
  ]);
  expect(await app.whoAsks()).toBe('nobody at cellar');
});

it('leaves the sign-in of another window alone, whatever this one hears of the server meanwhile', async () => {
  const { host, manager, store, otherWindows, close } = await start(makeTestFolder());
  onTestFinished(close);
  const found = { address: 'http://attic', info: { id: 'attic', version: '12.0.0' } };
  await manager.addServer(found);
  const user = { id: 'anna', name: 'anna', serverId: 'attic' };
  await manager.storeSignIn(Promise.resolve({ user, accessToken: 'token' }));
  const [signedIn] = otherWindows.tell.mock.lastCall!;
  await manager.signOut();
  otherWindows.tell.mockClear();
  await manager.renewServer(found);
  expect(otherWindows.tell).not.toHaveBeenCalled(); // they may know more

  vi.spyOn(host, 'saveServer').mockImplementationOnce(async () => {
    otherWindows.hear(signedIn);
    return 1;
  });
  await manager.renewServer({ ...found, info: { id: 'attic', version: '12.1.0' } });
  expect(store.get(currentUserAtom)?.name).toBe('anna');
});

it.each([
  ['with its users', 'https://127.0.0.1:8920'],
  ['without its users', 'http://127.0.0.1:8920'],
  ['without its users', 'https://localhost:8920'],
])('follows a server %s to %s, but nobody who pretends to be it', async (who, newAddress) => {
  const app = await openApp();
  await app.take('add attic');
  await app.take('sign in anna');
  const [{ publicAddress: address = '', reference: id } = {}] = (await app.readSaved()).servers;
  await app.manager().renewServer({ address, info: { id: 'another' } }, newAddress);
  expect(await app.whoAsks()).toBe('anna at attic');
  await app.manager().renewServer({ address, info: { id } }, newAddress);
  const { servers, users } = await app.readSaved();
  const signedInAt = who === 'with its users' ? newAddress : undefined;
  expect([servers[0]!.publicAddress, users[0]!.signIn?.addresses[0]]).toEqual([newAddress, signedInAt]);
});

it('knows a user at all addresses at which they have signed in to a server, and at no other', async () => {
  const app = await openApp();
  await app.take('add attic');
  await app.take('sign in anna');
  const [{ publicAddress: home = '', reference: id } = {}] = (await app.readSaved()).servers;
  const away = home.replace('127.0.0.1', 'localhost');
  const requests = { address: 'http://requests', cookie: 'connect.sid=1' };
  await app.manager().saveRequestsLink((await app.readSaved()).users[0]!.id, requests);
  await app.manager().addServer({ address: away, info: { id, serverName: 'away' } });
  expect(app.whoIsHere()).toBeUndefined();
  await app.manager().storeSignIn(app.signIn('anna'));
  expect((await app.readSaved()).servers[1]!.jellyseerrAddress).toBe(requests.address);
  await app.take('use attic');
  expect(await app.whoAsks()).toBe('anna at attic');

  await app.manager().removeServer((await app.readSaved()).servers[1]!.id);
  expect((await app.readSaved()).users[0]!.signIn!.addresses).toEqual([home]);
  expect(await app.whoAsks()).toBe('anna at attic');
});

it('keeps the sign-in for the own server while another one is used at its address', async () => {
  const app = await openApp();
  await app.take('add attic');
  await app.take('sign in anna');
  const [{ id, publicAddress: address = '', reference } = {}] = (await app.readSaved()).servers;
  const [own, other] = [reference, 'another'].map(id => ({ address, info: { id, serverName: id } }));
  await app.manager().renewServer(other!);
  expect(app.whoIsHere()).toBe('anna');
  await app.manager().selectServer(id!, other);
  expect(app.whoIsHere()).toBeUndefined();
  await app.manager().renewServer(own!);
  expect([app.whoIsHere(), (await app.readSaved()).servers.length]).toEqual(['anna', 1]);

  // Where the address leads to another server's own, both are there to choose from.
  await app.manager().selectServer(id!, { ...other!, address: 'http://elsewhere' });
  expect([app.whoIsHere(), (await app.readSaved()).servers.length]).toEqual([undefined, 2]);
  await app.manager().selectServer(id!);
  expect(app.whoIsHere()).toBe('anna');
});

it('keeps nothing of whoever has signed in before a server was installed anew, once that is removed', async () => {
  const app = await openApp();
  await app.take('add attic');
  await app.take('sign in anna');
  const [{ id, publicAddress: address = '' } = {}] = (await app.readSaved()).servers;
  await app.manager().selectServer(id!, { address, info: { id: 'attic installed anew' } });
  await app.manager().removeServer(id!);
  expect((await app.readSaved()).users).toEqual([]);
});

it('has one server where one of its addresses begins to lead to the other', async () => {
  const app = await openApp();
  await app.take('add attic');
  await app.take('sign in anna');
  const [{ publicAddress: address = '', reference: id } = {}] = (await app.readSaved()).servers;
  const safeAddress = address.replace('http:', 'https:');
  await app.manager().addServer({ address: safeAddress, info: { id } });
  await app.manager().renewServer({ address, info: { id } }, safeAddress);
  const { servers, users } = await app.readSaved();
  expect([servers.map(each => each.publicAddress), users[0]!.signIn?.addresses]).toEqual([
    [safeAddress],
    [safeAddress],
  ]);
  expect(app.whoIsHere()).toBe('anna');
});

it('keeps the user who has signed in once more, though they have gone on before the answer came', async () => {
  const app = await openApp();
  await app.take('add attic');
  await app.take('sign in anna');
  const leaving = new AbortController();
  const late = app.signIn('anna').then(async result => {
    await app.knock().catch(() => {}); // with the sign-in that the server has ended
    return result;
  });
  const stored = app.manager().storeSignIn(late, { signal: leaving.signal });
  leaving.abort();
  await stored;
  expect(await app.whoAsks()).toBe('anna at attic');

  await app.manager().storeSignIn(app.signIn('ben'), { signal: leaving.signal });
  expect(await app.whoAsks()).toBe('anna at attic');
});

it('signs nobody in with the answer of a server that is no longer the current one', async () => {
  const app = await openApp();
  await app.take('add cellar');
  await app.take('add attic');
  const result = app.signIn('anna');
  await result;
  await app.take('use cellar');
  await expect(app.manager().storeSignIn(result)).rejects.toThrow('Another server was chosen meanwhile');
  expect(await app.whoAsks()).toBe('nobody at cellar');
});

/** The real manager, storage and requests, and two servers that must never see a token of the other. */
async function openApp() {
  const names = ['attic', 'cellar'] as const;
  const samples = await Promise.all(names.map(name => startSample({ name, library: EMPTY_LIBRARY })));
  for (const sample of samples) onTestFinished(sample.stop);
  const sampleOf = (name: string) => samples[names.indexOf(name as 'attic')]!;
  const tokens = samples.map(() => new Set(['']));

  const folder = makeTestFolder();
  let app = await start(folder);
  onTestFinished(() => app.close());
  const server = () => app.store.get(app.manager.mediaServerAtom)!;
  const knock = async () => server()?.send({ method: 'GET', path: '/Users/Me' });
  const idOf = (name: string) => app.store.get(app.manager.savedServersAtom).find(it => it.serverName === name)?.id;

  return {
    take,
    whoAsks,
    knock,
    signIn,
    manager: () => app.manager,
    whoIsHere: () => app.store.get(currentUserAtom)?.name,
    limitedTo: () => app.store.get(currentUserAtom)?.limitedTo,
    preferences: () => app.preferences,
    readSaved: app.readSaved,
  };

  async function take(step: Step): Promise<void> {
    const [name, verb] = [step.split(' ').at(-1)!, step.split(' ')[0]];
    const { manager } = app;
    if (verb === 'add') {
      const { address } = sampleOf(name);
      const info = PublicSystemInfo.read(await (await fetch(`${address}/System/Info/Public`)).json());
      await manager.addServer({ address, info });
    } else if (verb === 'use' && idOf(name)) await manager.selectServer(idOf(name)!);
    else if (verb === 'remove' && idOf(name)) await manager.removeServer(idOf(name)!);
    else if (verb === 'be') {
      const user = app.store.get(manager.savedUsersAtom).find(user => user.name === name);
      if (user) await manager.selectUser(user.id);
    } else if (step === 'sign out') await manager.signOut();
    else if (verb === 'sign' && server()) await manager.storeSignIn(signIn(name));
    else if (verb === 'expire') {
      if (name === 'unsaved') vi.spyOn(app.host, 'saveUser').mockRejectedValueOnce(new Error('The disk is full'));
      for (const sample of samples) sample.misbehave({ signsOut: true });
      await whoAsks();
    } else if (verb === 'hear') {
      const { servers, users } = await app.readSaved();
      app.otherWindows.hear({
        servers,
        users,
        serverId: servers.find(each => each.publicAddress === server()?.address)?.id,
      });
    } else if (verb === 'restart') {
      await app.close();
      app = await start(folder, name === 'locked');
    }
  }

  async function signIn(name: string): Promise<AuthenticationResult> {
    const { address } = server();
    const { data } = await server().send({
      method: 'POST',
      path: '/Users/AuthenticateByName',
      body: { Username: name, Pw: name === 'mia' ? '' : 'sample' },
      extra: { isPublic: true },
    });
    const result = AuthenticationResult.read(data);
    const { port } = new URL(address);
    tokens[samples.findIndex(sample => sample.address.endsWith(port))]!.add(result.accessToken!);
    return result;
  }

  /** Whom the server takes the app for. */
  async function whoAsks(): Promise<string> {
    const who = await knock()
      .then(answer => (answer!.data as { Name: string }).Name)
      .catch(() => undefined);
    const current = app.store.get(app.manager.savedServersAtom).find(it => it.publicAddress === server()?.address);
    if (current) await app.manager.selectServer(current.id); // by then a token that was refused is forgotten
    for (const [i, { received }] of samples.entries()) {
      const seen = received.map(({ headers }) => /Token="(.*)"/.exec(headers.authorization ?? '')?.[1] ?? '');
      expect([...tokens[i]!]).toEqual(expect.arrayContaining(seen));
    }
    const place = names.find(name => server()?.address === sampleOf(name).address);
    expect(app.store.get(currentUserAtom)?.name).toBe(who);
    expect(app.store.get(sessionAtom)).toMatchObject({ isSignedIn: Boolean(who), hasCurrentServer: Boolean(place) });
    return `${who ?? 'nobody'} ${place ? `at ${place}` : 'nowhere'}`;
  }
}

/** The user may leave the key ring locked at one start and open it at the next. */
async function start(folder: string, isKeyRingLocked = false) {
  const store = createStore();
  const key = isKeyRingLocked ? undefined : Buffer.alloc(32);
  const database = openDatabase(
    folder,
    openSecrets(folder, async () => key),
  );
  const files = openPreferences(folder);
  const preferences = await Preferences.load({
    loadPreferences: async () => files.all(),
    storePreference: async (key, value) => files.store(key, value),
  });
  store.set(clientInfoAtom, {
    clientName: 'Quorvin',
    appVersion: '1.0.0',
    deviceId: 'device',
    deviceModel: 'Anna’s machine',
    isTv: false,
    isXrHeadset: false,
    isDesktop: true,
    isPhysicalDevice: true,
  });
  const host = keepAccounts(database);
  const otherWindows = { tell: vi.fn<(accounts: Accounts) => void>(), hear: (_: Accounts) => {} };
  const shareAccounts = (hear: typeof otherWindows.hear) => {
    otherWindows.hear = hear;
    return otherWindows.tell;
  };
  const manager = createServerManager({ host, store, sendRequest: sendFromTest, shareAccounts });
  manager.openSession(await host.loadAccounts(), preferences);
  const readSaved = async () => ({ ...(await host.loadAccounts()), preferences: files.all() });
  return { host, store, manager, preferences, otherWindows, readSaved, close: database.close };
}
