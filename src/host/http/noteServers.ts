import type { AccountCalls, SavedServer } from '../../platform/Accounts';

/**
 * Finds the saved server that an address leads to, as the calls of the accounts tell of them. Another one may stand below
 * its path.
 */
export function noteServers(accounts: AccountCalls) {
  const servers = new Map<number, SavedServer>();
  const calls: AccountCalls = {
    ...accounts,
    async loadAccounts() {
      const saved = await accounts.loadAccounts();
      for (const server of saved.servers) servers.set(server.id, server);
      return saved;
    },
    async saveServer(server) {
      const id = await accounts.saveServer(server);
      servers.set(id, { ...server, id });
      return id;
    },
    async deleteServer(id) {
      await accounts.deleteServer(id);
      servers.delete(id);
    },
  };
  const findServer = (url: string) =>
    [...servers.values()]
      .filter(({ publicAddress }) => publicAddress && url.startsWith(`${publicAddress}/`))
      .toSorted((one, other) => other.publicAddress!.length - one.publicAddress!.length)
      .at(0);
  return { calls, findServer };
}
