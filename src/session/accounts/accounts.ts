import type { SavedServer, SavedUser } from '../../platform/Accounts';

/** All saved servers and users, and the two that are in use. */
export interface Accounts {
  servers: readonly SavedServer[];
  users: readonly SavedUser[];
  serverId?: number;
  userId?: string;
  /** The ids of whoever is here now, at all servers where they have signed in one after the other. */
  ownIds?: readonly string[];
  /** Several people have used a server that is no longer saved. */
  wasShared?: boolean;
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
 * Changes the server in use, or who that is: then `before` tells of the one that was there. Whoever uses the app alone goes
 * on as who is known there. Where several people do, that is only for who has signed in at both, or has the same name:
 * everybody else is asked. At another address of the same server nobody becomes somebody else.
 */
export function switchServer(accounts: Accounts, serverId = accounts.serverId, before = accounts): Accounts {
  const switched = { ...accounts, serverId };
  const [left, entered] = [before, switched].map(each => currentServerOf(each)?.reference);
  if (left === entered) return switched;
  const known = signedInUsersOf(switched);
  const { userId = '', ownIds = [userId] } = accounts;
  const here = currentUserOf(before);
  const user =
    known.find(each => here && isSamePerson(here, each)) ??
    known.find(({ id }) => ownIds.includes(id)) ??
    (isShared(accounts) ? undefined : known[0]);
  return user ? { ...switched, userId: user.id, ownIds: [...ownIds, user.id] } : switched;
}

/**
 * Makes a user the current one. Who comes from another server and signs in is one person with who was there, if that
 * `mayBeShared`: a child stays out of what a parent has opened meanwhile.
 */
export function becomeUser(accounts: Accounts, userId: string, mayBeShared: (userId: string) => boolean): Accounts {
  const before = accounts.users.find(({ id }) => id === accounts.userId);
  const { ownIds = [before?.id ?? userId] } = accounts;
  const server = currentServerOf(accounts);
  const isOnTheWay = before !== undefined && server !== undefined && isOfAnother(before, server);
  const isOnePerson = isOnTheWay && [...ownIds, userId].every(mayBeShared);
  return { ...accounts, userId, ownIds: isOnePerson ? [...ownIds, userId] : [userId] };
}

/** Somebody without a password may be anybody, who must not get by it where one is set. */
export const isSamePerson = (here: SavedUser, there: SavedUser): boolean =>
  here.name?.toLowerCase() === there.name?.toLowerCase() && (here.hasPassword !== false || there.hasPassword === false);

/** Whether several people use the app: then one of its servers knows more than one. */
export const isShared = ({ users, wasShared = false }: Accounts): boolean =>
  wasShared || new Set(users.map(({ serverId }) => serverId)).size < users.length;

/** Adds the entry, or puts it in the place of the one with the same id. */
export function put<Entry extends { id: unknown }>(entries: readonly Entry[], entry: Entry): Entry[] {
  const index = entries.findIndex(({ id }) => id === entry.id);
  return index < 0 ? [...entries, entry] : entries.with(index, entry);
}

const isSignedInAt = ({ signIn }: SavedUser, { publicAddress = '' }: SavedServer): boolean =>
  signIn?.addresses.includes(publicAddress) ?? false;

export const isOfAnother = ({ serverId }: SavedUser, { reference }: SavedServer): boolean =>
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
