import type { SavedServer, SavedUser } from '../../platform/Accounts';

/** All saved servers and users, and the two that are in use. */
export interface Accounts {
  servers: readonly SavedServer[];
  users: readonly SavedUser[];
  serverId?: number;
  userId?: string;
  /** Who was in use at each of the other servers, by its own id. Nobody is where the last one has signed out. */
  lastUserIds?: Readonly<Record<string, string | undefined>>;
}

export const currentServerOf = ({ servers, serverId }: Accounts) => servers.find(({ id }) => id === serverId);

/** Nobody, unless the server in use is the one that the user has signed in at. */
export const currentUserOf = (accounts: Accounts) => signedInUsersOf(accounts).find(({ id }) => id === accounts.userId);

/** Who can use the current server without signing in again. Who knows another one at its address waits for that. */
export function signedInUsersOf(accounts: Accounts): SavedUser[] {
  const server = currentServerOf(accounts);
  return accounts.users.filter(user => server && isSignedInAt(user, server) && !isOfAnother(user, server));
}

/** What was in use before the last end, by the stored places in the lists. */
export function restoreAccounts(
  { servers, users }: Pick<Accounts, 'servers' | 'users'>,
  serverIndex = servers.length === 1 ? 0 : -1,
  userIndex = -1,
): Accounts {
  const server = serverIndex < 0 && servers.length > 1 ? undefined : (servers[serverIndex] ?? servers[0]);
  return { servers, users, serverId: server?.id, userId: users[userIndex]?.id };
}

/**
 * Changes the server in use, or who that is: then `before` tells of the one that was there. Who was there last goes on,
 * and after a start of the app who is the only one known there. At another address of the same server nobody becomes
 * somebody else.
 */
export function switchServer(accounts: Accounts, serverId = accounts.serverId, before = accounts): Accounts {
  const switched = { ...accounts, serverId };
  const [left = '', entered = ''] = [before, switched].map(each => currentServerOf(each)?.reference);
  if (left === entered) return switched;
  const lastUserIds = { ...accounts.lastUserIds, [left]: accounts.userId };
  const [user, ...others] = accounts.users.filter(user => user.serverId === entered);
  const userId = entered in lastUserIds || others.length > 0 ? lastUserIds[entered] : user?.id;
  return { ...switched, lastUserIds, userId };
}

/** Adds the entry, or puts it in the place of the one with the same id. */
export function put<Entry extends { id: unknown }>(entries: readonly Entry[], entry: Entry): Entry[] {
  const index = entries.findIndex(({ id }) => id === entry.id);
  return index < 0 ? [...entries, entry] : entries.with(index, entry);
}

const isSignedInAt = ({ signIn }: SavedUser, { publicAddress = '' }: SavedServer): boolean =>
  signIn?.addresses.includes(publicAddress) ?? false;

const isOfAnother = ({ serverId }: SavedUser, { reference }: SavedServer): boolean =>
  serverId !== undefined && reference !== undefined && serverId !== reference;

/** Whether a user goes when the server goes. */
export const belongsTo = (user: SavedUser, server: SavedServer): boolean =>
  user.serverId === server.reference || isSignedInAt(user, server);

/**
 * A user after a server has gone from its address, or to another one. The sign-in goes along only to the same server,
 * where that is now at a safe address of its machine.
 */
export function followServer(user: SavedUser, before: SavedServer, now?: SavedServer): SavedUser {
  const { signIn, ...signedOut } = user;
  if (!signIn || !isSignedInAt(user, before) || before.publicAddress === now?.publicAddress) return user;
  const addresses = new Set(signIn.addresses);
  addresses.delete(before.publicAddress!);
  if (now && isSaferPlace(before, now)) addresses.add(now.publicAddress!);
  return addresses.size > 0 ? { ...user, signIn: { ...signIn, addresses: [...addresses] } } : signedOut;
}

const isSaferPlace = (before: SavedServer, now: SavedServer): boolean =>
  before.reference === now.reference && isSaferAddress(before.publicAddress, now.publicAddress);

/** Whether it is the safe one of the same machine: what signs somebody in may go along. */
export function isSaferAddress(before = '', now = ''): boolean {
  if (!URL.canParse(before) || !URL.canParse(now)) return false;
  const [from, to] = [new URL(before), new URL(now)];
  return from.hostname === to.hostname && from.protocol === 'http:' && to.protocol === 'https:';
}
