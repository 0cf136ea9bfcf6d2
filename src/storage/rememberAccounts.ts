import type { AccountCalls, SavedServer, SavedUser } from '../platform/Accounts';
import { StorageTrouble } from './StorageTrouble';

/**
 * Lets the user go on when the disk is full, or the file of the accounts can't be used: what it doesn't take is known
 * until the app ends. What is to be forgotten must really go, else the call fails.
 */
export function rememberAccounts(kept: AccountCalls, tell: (trouble: StorageTrouble) => void): AccountCalls {
  const servers = new Map<number, SavedServer>();
  const users = new Map<string, SavedUser>();

  return {
    async loadAccounts() {
      const stored = await kept.loadAccounts().catch(goOn(() => ({ servers: [], users: [], arePassing: true })));
      return {
        ...stored,
        servers: [...stored.servers.filter(({ id }) => !servers.has(id)), ...servers.values()],
        users: [...stored.users.filter(({ id }) => !users.has(id)), ...users.values()],
      };
    },
    async saveServer(server) {
      const remember = () => {
        const id = 'id' in server ? server.id : Date.now(); // behind all that are stored
        servers.set(id, { ...server, id });
        return id;
      };
      if ('id' in server) servers.delete(server.id);
      return kept.saveServer(server).catch(goOn(remember));
    },
    async saveUser(user) {
      const wasHere = users.delete(user.id);
      const remember = () => void users.set(user.id, user);
      await kept.saveUser(user).catch(user.signIn ? goOn(remember) : failUnless(wasHere));
    },
    deleteServer: id => kept.deleteServer(id).catch(failUnless(servers.delete(id))),
    deleteUser: id => kept.deleteUser(id).catch(failUnless(users.delete(id))),
  };

  function goOn<Result>(instead: () => Result) {
    return (error: unknown): Result => {
      if (!(error instanceof StorageTrouble)) throw error;
      tell(error);
      return instead();
    };
  }
}

/** What was known here only is gone by now. */
const failUnless = (wasHere: boolean) => (error: unknown) => {
  if (!wasHere) throw error;
};
