import type { SavedServer, SavedUser } from '../../platform/Accounts';

/** All saved servers and users, and the two that are in use. */
export interface Accounts {
  servers: readonly SavedServer[];
  users: readonly SavedUser[];
  serverId?: number;
  userId?: string;
  /** Who was here since the start, with the ids of their users at all servers. Whoever is here now comes first. */
  people?: readonly Person[];
  /** Several people have used a server that is no longer saved, or somebody wasn't who is known where they were. */
  wasShared?: boolean;
}

type Person = readonly string[];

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
 * Changes the server in use, or who that is: then `before` tells of the one that was there. Only who has signed in there
 * too goes on without a question, and where nobody else uses the app or no password is set, the only one who is known
 * there. At another address of the same server nobody becomes somebody else.
 */
export function switchServer(accounts: Accounts, serverId = accounts.serverId, before = accounts): Accounts {
  const switched = { ...accounts, serverId };
  const [left = '', entered = ''] = [before, switched].map(each => currentServerOf(each)?.reference);
  if (left === entered) return switched;
  const people = peopleOf(accounts);
  const known = accounts.users.filter(({ serverId }) => serverId === entered);
  const [only, ...others] = known;
  const isStranger = !currentUserOf(before) && signedInUsersOf(before).length > 0;
  const next = { ...switched, wasShared: accounts.wasShared || isStranger };
  const goesOn = others.length === 0 && (!isShared(next) || (only?.signIn && only.hasPassword === false));
  const user = known.find(({ id }) => people[0]!.includes(id)) ?? (goesOn ? only : undefined);
  return user ? becomeUser(next, user.id) : { ...next, people, userId: undefined };
}

/** Makes a user the current one. Whoever signs in at one server after the other is one person, as far as that can be. */
export function becomeUser(accounts: Accounts, userId: string): Accounts {
  const people = peopleOf(accounts);
  const [here = []] = people;
  const known = people.find(ids => ids.includes(userId)) ?? [userId];
  const guesses = [[...here, ...known], known, [...here, userId]];
  const person = new Set(guesses.find(ids => canBeOnePerson(accounts, ids)) ?? [userId]);
  const others = people.filter(ids => !ids.some(id => person.has(id)));
  return { ...accounts, userId, people: [[...person], ...others] };
}

/** Whoever comes next may be somebody else. */
export const leaveAccounts = (accounts: Accounts): Accounts => ({
  ...accounts,
  userId: undefined,
  people: [[], ...peopleOf(accounts)],
});

const peopleOf = ({ people, userId }: Accounts): readonly Person[] => people ?? [userId ? [userId] : []];

/**
 * A parent may sign in at the other server while a child is here: mostly, the parent's name is known here too. And whoever
 * needs no password may be anybody.
 */
function canBeOnePerson({ users }: Accounts, ids: Person): boolean {
  const own = users.filter(({ id }) => ids.includes(id));
  const names = own.map(({ name }) => name?.toLowerCase());
  const isTaken = ({ id, serverId }: SavedUser) =>
    users.some(user => user.serverId === serverId && user.id !== id && names.includes(user.name?.toLowerCase()));
  return new Set(own.map(({ hasPassword }) => hasPassword !== false)).size === 1 && !own.some(isTaken);
}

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
