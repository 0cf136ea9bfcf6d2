import { atom, type createStore } from 'jotai';
import { authorizationHeader } from '../../../api/jellyfin/authorizationHeader';
import { createMediaServerClient } from '../../../api/jellyfin/createMediaServerClient';
import type { AuthenticationResult, PublicSystemInfo } from '../../../api/jellyfin/models';
import { appLogger } from '../../../app/appLogger';
import { currentServerAtom, currentUserAtom, sessionAtom } from '../../../app/session';
import type { AccountCalls, NewServer, SavedServer, SavedUser } from '../../../platform/Accounts';
import type { SendRequest } from '../../../platform/Requests';
import { clientInfoAtom } from '../../../ui/common/ClientInfo';
import { preferencesAtom } from '../../../ui/common/Preferences';
import {
  type Accounts,
  belongsTo,
  currentServerOf,
  currentUserOf,
  put,
  restoreAccounts,
  signedInUsersOf,
  switchServer,
} from './accounts';

const SERVER_INDEX = 'currentServerIndexKey';
const USER_INDEX = 'currentUserIndexKey';

interface Surroundings {
  host: AccountCalls;
  store: ReturnType<typeof createStore>;
  sendRequest: SendRequest;
}

/** Where a server has answered, and what it has told of itself. */
export interface Found {
  address: string;
  info: PublicSystemInfo;
}

/** Knows the saved servers and users, and which of them are in use. Each change is saved before it shows. */
export function createServerManager({ host, store, sendRequest }: Surroundings) {
  const accountsAtom = atom<Accounts>({ servers: [], users: [] });
  const addressAtom = atom(get => currentServerOf(get(accountsAtom))?.publicAddress);
  const userIdAtom = atom(get => currentUserOf(get(accountsAtom))?.id);
  const tokenAtom = atom(get => currentUserOf(get(accountsAtom))?.signIn?.token);
  const mediaServerAtom = atom(get => {
    const [address, userId, token] = [get(addressAtom), get(userIdAtom), get(tokenAtom)];
    if (!address) return undefined;
    return createMediaServerClient({
      address,
      sendRequest,
      headers: { Authorization: authorizationHeader(get(clientInfoAtom)!, token) },
      owner: userId && `${address} ${userId}`,
      log: appLogger,
      onServerMissing() {},
      onSignedOut: () => void inOrder(() => forgetToken(token)),
    });
  });

  let lastWork: Promise<unknown> = Promise.resolve();
  return {
    mediaServerAtom,
    savedServersAtom: atom(get => get(accountsAtom).servers),
    /** Who can use the current server without signing in again. */
    savedUsersAtom: atom(get => signedInUsersOf(get(accountsAtom))),

    /** Fills the session from what is saved. Asks no server. */
    async loadSession(): Promise<void> {
      const preferences = await store.get(preferencesAtom);
      const saved = await host.loadAccounts().catch(error => appLogger.error('No servers could be loaded', error));
      if (!saved) return; // nothing is overwritten, so that the next start may find them
      const readIndex = (key: string) => preferences.read(key) as number | undefined;
      await show(restoreAccounts(saved, readIndex(SERVER_INDEX), readIndex(USER_INDEX)));
    },

    /** Saves a server and makes it the current one. An address that is saved already stays one server. */
    addServer: (found: Found) =>
      inOrder(async () => {
        const known = read().servers.find(({ publicAddress }) => publicAddress === found.address);
        const server = { ...known, ...describeServer(found) };
        const id = await host.saveServer(server);
        await show(switchServer({ ...read(), servers: put(read().servers, { ...server, id }) }, id));
      }),

    /**
     * Makes a saved server the current one. Who is signed in there goes on without a password, when it can only be one.
     * `found` is for a server that answers at another address now: its users have to sign in again.
     */
    selectServer: (id: number, found?: Found) =>
      inOrder(async () => {
        const server = findServer(id);
        if (!found) return show(switchServer(read(), id));
        const moved = { ...server, ...describeServer(found) };
        await host.saveServer(moved);
        const users = read().users.filter(user => user.signIn && belongsTo(user, server));
        if (moved.publicAddress !== server.publicAddress) for (const user of users) await dropSignIn(user);
        await show(switchServer({ ...read(), servers: put(read().servers, moved) }, id));
      }),

    /** Removes a server with all that is known of its users. */
    removeServer: (id: number) =>
      inOrder(async () => {
        const server = findServer(id);
        for (const user of read().users.filter(user => belongsTo(user, server))) await host.deleteUser(user.id);
        await host.deleteServer(id);
        const { users, servers, ...current } = read();
        await show({
          ...current,
          users: users.filter(user => !belongsTo(user, server)),
          servers: servers.filter(other => other !== server),
        });
      }),

    /** Saves who has just signed in at the current server, and makes them the current user. */
    storeSignIn: (result: AuthenticationResult) =>
      inOrder(async () => {
        const { user, accessToken: token } = result;
        const address = store.get(addressAtom);
        if (!user?.id || !token || !address) throw new Error('The server has signed nobody in');
        const saved: SavedUser = { ...describeUser(user), id: user.id, signIn: { address, token } };
        await host.saveUser(saved);
        const known = read().users.find(({ id }) => id === user.id);
        await show({ ...read(), users: put(read().users, { ...known, ...saved }), userId: user.id });
      }),

    /** Makes one of the saved users the current one. */
    selectUser: (id: string) => inOrder(() => show({ ...read(), userId: id })),

    signOut: () =>
      inOrder(async () => {
        const user = currentUserOf(read());
        if (user) await dropSignIn({ ...user, jellyseerrCookie: null });
        await show({ ...read(), userId: undefined });
      }),
  };

  /** One change after the other, however quickly they are asked for. */
  function inOrder<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = lastWork.then(work);
    lastWork = result.catch(() => {}); // whoever asked for it is told
    return result;
  }

  function read(): Accounts {
    return store.get(accountsAtom);
  }

  function findServer(id: number): SavedServer {
    const server = read().servers.find(server => server.id === id);
    if (!server) throw new RangeError(`No server is saved as ${id}`);
    return server;
  }

  async function dropSignIn({ signIn: _, ...user }: SavedUser): Promise<void> {
    await host.saveUser(user);
    store.set(accountsAtom, { ...read(), users: put(read().users, user) });
  }

  /** The server knows the token no more. By now another one may be in use. */
  async function forgetToken(token: string | undefined): Promise<void> {
    const user = read().users.find(({ signIn }) => signIn && signIn.token === token);
    if (user) await dropSignIn(user);
    await show(read());
  }

  /** Tells all of the app, and keeps the choice for the next start. */
  async function show(accounts: Accounts): Promise<void> {
    store.set(accountsAtom, accounts);
    const { servers, users } = accounts;
    const [server, user] = [currentServerOf(accounts), currentUserOf(accounts)];
    store.set(currentServerAtom, server && { name: server.serverName ?? '' });
    store.set(currentUserAtom, user && { name: user.name ?? '', isAdministrator: false });
    store.set(sessionAtom, session => ({
      ...session,
      hasServers: servers.length > 0,
      hasCurrentServer: server !== undefined,
      isSignedIn: user !== undefined,
    }));

    const preferences = await store.get(preferencesAtom);
    const keep = (key: string, index: number) => preferences.store(key, index < 0 ? undefined : index);
    await Promise.all([
      keep(SERVER_INDEX, server ? servers.indexOf(server) : -1),
      keep(USER_INDEX, user ? users.indexOf(user) : -1),
    ]).catch(() => {}); // the host tells of a full disk
  }
}

function describeServer({ address, info }: Found): NewServer {
  return {
    reference: info.id,
    serverName: info.serverName,
    version: info.version,
    productName: info.productName,
    operatingSystem: info.operatingSystem,
    startupWizardCompleted: info.startupWizardCompleted,
    publicAddress: address,
    isDefault: false,
  };
}

function describeUser(user: NonNullable<AuthenticationResult['user']>): Omit<SavedUser, 'id'> {
  return {
    name: user.name,
    serverId: user.serverId,
    serverName: user.serverName,
    primaryImageTag: user.primaryImageTag,
    hasPassword: user.hasPassword,
    hasConfiguredPassword: user.hasConfiguredPassword,
    hasConfiguredEasyPassword: user.hasConfiguredEasyPassword,
    enableAutoLogin: user.enableAutoLogin,
    primaryImageAspectRatio: user.primaryImageAspectRatio,
  };
}
