import type { AccountCalls, SavedServer, SavedUser, SignIn } from '../platform/Accounts';
import type { AppDatabase } from './openDatabase';

/** Keeps servers and users in the database. */
export function keepAccounts({ serverInfo, user, accessToken, writeTogether }: AppDatabase): AccountCalls {
  return {
    async loadAccounts() {
      const [servers, users, tokens] = await Promise.all([serverInfo.select(), user.select(), accessToken.select()]);
      const signIns = new Map(tokens.map(row => [row.id, readSignIn(row.accessToken)]));
      return {
        servers: servers as SavedServer[], // every stored row has its id
        users: users.flatMap(row => (row.id ? { ...row, id: row.id, signIn: signIns.get(row.id) } : [])),
      };
    },
    saveServer: server => serverInfo.replace(server),
    async deleteServer(id) {
      await serverInfo.delete({ id });
    },
    saveUser: ({ signIn, ...row }: SavedUser) =>
      writeTogether(() => [
        user.upsert(row),
        signIn
          ? accessToken.upsert({ id: row.id, accessToken: [...signIn.addresses, signIn.token].join(' ') })
          : accessToken.delete({ id: row.id }),
      ]),
    deleteUser: id => writeTogether(() => [accessToken.delete({ id }), user.delete({ id })]),
  };
}

/** The token is encrypted together with its server's addresses, so that nobody can lead it elsewhere. */
function readSignIn(stored = ''): SignIn | undefined {
  const addresses = stored.split(' ');
  const token = addresses.pop();
  return token && addresses.length > 0 ? { addresses, token } : undefined;
}
