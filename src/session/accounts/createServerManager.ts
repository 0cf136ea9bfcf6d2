import { atom, type createStore } from 'jotai';
import { authorizationHeader } from '../../api/jellyfin/authorizationHeader';
import { createMediaServerClient } from '../../api/jellyfin/createMediaServerClient';
import type { AuthenticationResult, UserDto } from '../../api/jellyfin/models';
import { socketAddress } from '../../api/jellyfin/socket/socketAddress';
import { CURRENT_SERVER } from '../../common/CURRENT_SERVER';
import { takeTurns } from '../../common/takeTurns';
import { appLogger } from '../../core/appLogger';
import { clientInfoAtom } from '../../core/ClientInfo';
import type { Preferences } from '../../core/Preferences';
import type { AccountCalls, SavedAccounts, SavedServer, SavedUser } from '../../platform/Accounts';
import type { SendRequest } from '../../platform/Requests';
import {
  type CurrentUser,
  currentServerAtom,
  currentUserAtom,
  endedUserAtom,
  lateQuestionsAtom,
  missedAnswersAtom,
  refusalsAtom,
  sessionAtom,
} from '../session';
import {
  type Accounts,
  becomeUser,
  belongsTo,
  currentServerOf,
  currentUserOf,
  followServer,
  isOfAnother,
  isSaferAddress,
  isSamePerson,
  isShared,
  put,
  restoreAccounts,
  signedInUsersOf,
  switchServer,
} from './accounts';
import { isChild, isLimited, readConfiguration, readPolicy, storeRecords } from './cachedRecords';
import { describeServer, type Found } from './describeServer';
import { describeUser } from './describeUser';

const USER_INDEX = 'currentUserIndexKey';
const WAS_SHARED = 'wasShared';

const isOther = ({ reference }: SavedServer, { info: { id } }: Pick<Found, 'info'>) =>
  reference !== undefined && id !== reference;

interface Surroundings {
  host: AccountCalls;
  store: ReturnType<typeof createStore>;
  sendRequest: SendRequest;
  /** Gives the way to tell the accounts to the other windows, and hears those from there. */
  shareAccounts(hear: (accounts: Accounts) => void): (accounts: Accounts) => void;
}

/** Knows the saved servers and users, and which of them are in use. Each change is saved before it shows. */
export function createServerManager({ host, store, sendRequest, shareAccounts }: Surroundings) {
  const accountsAtom = atom<Accounts>({ servers: [], users: [] });
  const addressAtom = atom(get => currentServerOf(get(accountsAtom))?.publicAddress);
  const userIdAtom = atom(get => currentUserOf(get(accountsAtom))?.id);
  const tokenAtom = atom(get => currentUserOf(get(accountsAtom))?.signIn?.token);
  /** Made anew for another server, user or token, so that nothing of the one before goes along. */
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
      onSignedOut: () => token && signingIn === 0 && inOrder(() => forgetToken(token)),
      onRefused: () => store.set(refusalsAtom, count => count + 1),
      onAnswerMissed: () => store.set(missedAnswersAtom, count => count + 1),
      onLate: noteLate,
    });
  });

  function noteLate(question: object, isLate: boolean): void {
    if (store.get(lateQuestionsAtom).has(question) === isLate) return;
    store.set(
      lateQuestionsAtom,
      ([...others]) => new Set(isLate ? [...others, question] : others.filter(each => each !== question)),
    );
  }

  /** Signs requests for the server's own streams in. They go through the host's relay, which lets nobody else have it. */
  const streamHeadersAtom = atom(get => ({
    Authorization: authorizationHeader(get(clientInfoAtom)!, get(tokenAtom)),
  }));

  /** Of the web socket for the current user. Another user, token or server has another. */
  const socketAddressAtom = atom(get => {
    const [address, token] = [get(addressAtom), get(tokenAtom)];
    return address && token && socketAddress({ address, token, deviceId: get(clientInfoAtom)!.deviceId });
  });

  /** All at once, so that nobody sees one user with the server of another. */
  const showAtom = atom(null, (get, set, accounts: Accounts) => {
    const [server, user] = [currentServerOf(accounts), currentUserOf(accounts)];
    if (user || server?.id !== currentServerOf(get(accountsAtom))?.id) set(endedUserAtom, undefined);
    set(accountsAtom, accounts);
    set(currentServerAtom, server && { name: server.serverName ?? '' });
    set(currentUserAtom, user && describeCurrentUser(user, accounts));
    set(sessionAtom, {
      hasServers: accounts.servers.length > 0,
      hasCurrentServer: server !== undefined,
      isSignedIn: user !== undefined,
    });
  });

  let tellAccounts: ReturnType<typeof shareAccounts>;
  let preferences: Preferences;
  /** The next start will have others, of which none was chosen now. */
  let arePassing: boolean;
  /** How many sign-ins wait for their answer. With it may come the token that has just ended the one in use. */
  let signingIn = 0;
  /** One change after the other, however quickly they are asked for. */
  const inOrder = takeTurns();

  return {
    mediaServerAtom,
    socketAddressAtom,
    streamHeadersAtom,
    savedServersAtom: atom(get => get(accountsAtom).servers),
    /** Who can use the current server without signing in again. */
    savedUsersAtom: atom(get => signedInUsersOf(get(accountsAtom))),
    /** Else all saved users are the same person. */
    isSharedDeviceAtom: atom(get => isShared(get(accountsAtom))),

    /** Fills the session from what is saved. Asks nobody, as the first page waits for it. */
    openSession(saved: SavedAccounts, stored: Preferences): void {
      preferences = stored;
      // A window that has only played a film doesn't know who was here.
      tellAccounts = shareAccounts(news => store.set(showAtom, { ownIds: read().ownIds, ...news }));
      const readIndex = (key: string) => preferences.read(key) as number | undefined;
      arePassing = saved.arePassing ?? false;
      const accounts = restoreAccounts(saved, readIndex(CURRENT_SERVER), readIndex(USER_INDEX));
      store.set(showAtom, { ...accounts, wasShared: preferences.read(WAS_SHARED) === true });
    },

    /** Saves a server and makes it the current one. An address that is saved already stays one server. */
    addServer: (found: Found) => inOrder(() => enter(found)),

    /**
     * Makes a saved server the current one. Who has signed in there too goes on without a password.
     * `found` tells what the server is like now. At another address than before, its users have to sign in again, but
     * where it is only safer.
     */
    selectServer: (id: number, found?: Found) =>
      inOrder(async () => {
        const server = findServer(id);
        if (!found) return change(switchServer(read(), id));
        if (isOther(server, found)) return enter(found);
        await change(switchServer(await renew(server, { ...server, ...describeServer(found) }), id));
      }),

    /**
     * Saves what the server at a saved address tells of itself now, whichever is the current one. `answeredAt` is where
     * it sends everybody on to, such as its safe address. Another server there counts only while nobody is signed in.
     */
    renewServer: ({ address, info }: Found, answeredAt = address) =>
      inOrder(async () => {
        const server = read().servers.find(({ publicAddress }) => publicAddress === address);
        if (!server) return;
        const found = { address: answeredAt, info };
        const renewed = { ...server, ...describeServer(found) };
        if (JSON.stringify(renewed) === JSON.stringify(server)) return; // the other windows may know more than this one
        if (!isOther(server, found)) return change(await renew(server, renewed));
        if (server === currentServerOf(read()) && !currentUserOf(read())) await enter(found);
      }),

    /** Removes a server with all that is known of its users. */
    removeServer: (id: number) =>
      inOrder(async () => {
        const server = findServer(id);
        const servers = read().servers.filter(other => other !== server);
        const users: SavedUser[] = [];
        for (const user of read().users) {
          const staying = followServer(user, server);
          const hasOtherAddress = servers.some(other => belongsTo(staying, other));
          if (hasOtherAddress || !belongsTo(user, server)) {
            if (staying !== user) await host.saveUser(staying);
            users.push(staying);
          } else {
            await host.deleteUser(user.id);
            await preferences.forget(user.id).catch(() => {}); // the host tells of a full disk
          }
        }
        await host.deleteServer(id);
        const wasShared = isShared(read());
        if (wasShared) await preferences.store(WAS_SHARED, true).catch(() => {}); // the host tells of a full disk
        await change({ ...read(), users, servers, wasShared });
      }),

    /**
     * Waits for the answer to whoever signs in at the current server, saves them, and makes them the current user. Where
     * they have gone on meanwhile, it only takes the place of their earlier sign-in, which the server has ended with it.
     * Newer servers say of everybody that they have a password: whoever has signed in without one knows better.
     */
    async storeSignIn(
      asked: Promise<AuthenticationResult | undefined>,
      { signal, hasPassword }: { signal?: AbortSignal; hasPassword?: boolean } = {},
    ): Promise<void> {
      const { users } = read();
      signingIn++;
      try {
        const result = (await asked) ?? {};
        await inOrder(() => (signal?.aborted ? renewToken(result, users) : enterAs(result, hasPassword)));
      } finally {
        signingIn--;
      }
    },

    /** Saves what the server tells of a user now, such as new rights. */
    renewUser: (user: UserDto) =>
      inOrder(async () => {
        const known = read().users.find(({ id }) => id === user.id);
        if (!known) return;
        const renewed = { ...known, ...describeUser(known.id, user) };
        await host.saveUser(renewed);
        await storeRecords(preferences, known.id, user).catch(() => {}); // the host tells of a full disk
        await change({ ...read(), users: put(read().users, renewed) });
      }),

    /**
     * Saves what signs a user in at a request service, or forgets it. It has one address for all users of the server, also
     * where that has several: where it changes, the others have to link themselves again, as no other service may see
     * their cookies, unless it has only become safer. Who forgets their own link leaves it to them.
     */
    saveRequestsLink: (userId: string, link: { address: string; cookie: string } | undefined) =>
      inOrder(async () => {
        const server = currentServerOf(read());
        if (!server || currentUserOf(read())?.id !== userId) throw new Error('Another user was chosen meanwhile');
        const isLinked = (user: SavedUser) => user.id !== userId && user.jellyseerrCookie && belongsTo(user, server);
        const address = link?.address ?? (read().users.some(isLinked) ? server.jellyseerrAddress : undefined);
        const hasMoved = server.jellyseerrAddress !== address && !isSaferAddress(server.jellyseerrAddress, address);
        const linked = read()
          .servers.filter(({ reference }) => reference === server.reference)
          .map(each => ({ ...each, jellyseerrAddress: address }));
        const users = read().users.map(user => {
          if (user.id === userId) return { ...user, jellyseerrCookie: link?.cookie ?? null };
          return hasMoved && isLinked(user) ? { ...user, jellyseerrCookie: null } : user;
        });
        for (const user of users) if (!read().users.includes(user)) await host.saveUser(user);
        for (const each of linked) await host.saveServer(each);
        await change({ ...read(), users, servers: linked.reduce(put<SavedServer>, [...read().servers]) });
      }),

    /** Saves what the app knows of a user's Trakt account, or forgets it. */
    saveTraktLink: (userId: string, link: string | undefined) =>
      inOrder(async () => {
        const user = currentUserOf(read());
        if (user?.id !== userId) throw new Error('Another user was chosen meanwhile');
        const linked = { ...user, traktRefreshToken: link ?? null };
        await host.saveUser(linked);
        await change({ ...read(), users: put(read().users, linked) });
      }),

    /** Makes one of the saved users the current one. */
    selectUser: (id: string) => inOrder(() => change(become(read(), id))),

    signOut: () =>
      inOrder(async () => {
        const user = currentUserOf(read());
        if (user) await dropSignIn({ ...user, jellyseerrCookie: null, traktRefreshToken: null });
        await change({ ...read(), userId: undefined, ownIds: undefined });
      }),
  };

  function become(accounts: Accounts, userId: string): Accounts {
    return becomeUser(accounts, userId, id => !isChild(readPolicy(preferences, id)));
  }

  function read(): Accounts {
    return store.get(accountsAtom);
  }

  /** Makes a server the current one that has just answered. Where another was at its address, that one's users wait. */
  async function enter(found: Found): Promise<void> {
    const known = read().servers.find(({ publicAddress }) => publicAddress === found.address);
    const { jellyseerrAddress } = read().servers.find(({ reference }) => reference === found.info.id) ?? {};
    const server = { ...known, ...describeServer(found), jellyseerrAddress };
    const id = await host.saveServer(server);
    await change(switchServer({ ...read(), servers: put(read().servers, { ...server, id }) }, id, read()));
  }

  async function enterAs({ user, accessToken: token }: AuthenticationResult, hasPassword = user?.hasPassword) {
    const server = currentServerOf(read());
    if (!user?.id || !token || !server?.publicAddress) throw new Error('The server has signed nobody in');
    if (isOther(server, { info: { id: user.serverId } })) throw new Error('Another server was chosen meanwhile');

    const known = read().users.find(({ id }) => id === user.id);
    const isSameServer = user.serverId !== undefined && known?.serverId === user.serverId;
    // With this token the server has ended the one that was good at its other addresses.
    const others = (isSameServer && known.signIn?.addresses) || [];
    const addresses = [...new Set([...others, server.publicAddress])];
    const saved = { ...describeUser(user.id, user), hasPassword, signIn: { addresses, token } };
    await host.saveUser(saved);
    await storeRecords(preferences, user.id, user).catch(() => {}); // the host tells of a full disk
    await change(become({ ...read(), users: put(read().users, { ...known, ...saved }) }, user.id));
  }

  /** Leaves a sign-in that came after the `earlier` ones. */
  async function renewToken({ user, accessToken: token }: AuthenticationResult, earlier: readonly SavedUser[]) {
    const isSame = ({ id, serverId }: SavedUser) => id === user?.id && serverId === user.serverId;
    const [before, known] = [earlier, read().users].map(users => users.find(isSame));
    if (!token || !known?.signIn || known.signIn.token !== before?.signIn?.token) return;
    const renewed = { ...known, signIn: { ...known.signIn, token } };
    await host.saveUser(renewed);
    await change({ ...read(), users: put(read().users, renewed) });
  }

  /** Two addresses may have become one, as where one of them begins to lead to the other. */
  async function renew(server: SavedServer, renewed: SavedServer): Promise<Accounts> {
    const follow = (user: SavedUser) => followServer(user, server, renewed);
    for (const user of read().users) if (follow(user) !== user) await host.saveUser(follow(user));
    await host.saveServer(renewed);
    const isTwin = ({ id, publicAddress }: SavedServer) => id !== renewed.id && publicAddress === renewed.publicAddress;
    const twin = read().servers.find(isTwin);
    if (twin) await host.deleteServer(twin.id);
    const servers = put(read().servers, renewed).filter(each => each !== twin);
    const serverId = twin && read().serverId === twin.id ? renewed.id : read().serverId;
    const users = read().users.map(follow); // in another window somebody may have signed in meanwhile
    return { ...read(), users, servers, serverId };
  }

  function describeCurrentUser(user: SavedUser, accounts: Accounts): CurrentUser {
    const { id, name = '', primaryImageTag: tag } = user;
    const address = currentServerOf(accounts)!.publicAddress;
    const pictureUrl = tag ? `${address}/Users/${id}/Images/Primary?tag=${tag}` : undefined;
    const policy = readPolicy(preferences, id);
    const { isAdministrator = false, enableContentDownloading: mayDownload } = policy ?? {};
    const { enableNextEpisodeAutoPlay: wantsNextEpisode } = readConfiguration(preferences, id) ?? {};
    const own = accounts.users.filter(each => isSamePerson(user, each)).map(each => each.id);
    const limitedTo = isShared(accounts) && isLimited(policy) ? own : undefined;
    return { id, name, pictureUrl, isAdministrator, mayDownload, limitedTo, wantsNextEpisode };
  }

  function findServer(id: number): SavedServer {
    const server = read().servers.find(server => server.id === id);
    if (!server) throw new RangeError(`No server is saved as ${id}`);
    return server;
  }

  async function dropSignIn({ signIn: _, ...user }: SavedUser, onUnsaved?: () => void): Promise<void> {
    await host.saveUser(user).catch(onUnsaved);
    store.set(showAtom, { ...read(), users: put(read().users, user) });
  }

  /** The server doesn't know it any more. By now another one may be in use. */
  async function forgetToken(token: string): Promise<void> {
    const user = read().users.find(({ signIn }) => signIn?.token === token);
    if (store.get(tokenAtom) === token) store.set(endedUserAtom, user?.name);
    if (user) await dropSignIn(user, () => {}); // the next start hears the same from the server
    await change(read());
  }

  /**
   * Shows the accounts, and keeps which of them are in use for the next start. A user whose sign-in can't be read stays
   * chosen: the key ring may be open by then.
   */
  async function change(accounts: Accounts): Promise<void> {
    store.set(showAtom, accounts);
    tellAccounts(accounts);
    if (arePassing) return;
    const server = currentServerOf(accounts);
    const chosenUser = accounts.users.find(user => user.id === accounts.userId && server && !isOfAnother(user, server));
    const keep = (key: string, entries: readonly unknown[], current: unknown) =>
      preferences.store(key, current ? entries.indexOf(current) : undefined);
    await Promise.all([
      keep(CURRENT_SERVER, accounts.servers, currentServerOf(accounts)),
      keep(USER_INDEX, accounts.users, chosenUser),
    ]).catch(() => {}); // the host tells of a full disk
  }
}
