import { expect, it } from 'vitest';
import type { AccountCalls } from '../../platform/Accounts';
import { noteServers } from './noteServers';

it('tells two servers at one host apart, of which one stands below the other’s path', async () => {
  const servers = ['https://host', 'https://host/second'].map((publicAddress, id) => ({ id, publicAddress }));
  const accounts = { loadAccounts: async () => ({ servers, users: [] }) } as Partial<AccountCalls> as AccountCalls;
  const { calls, findServer } = noteServers(accounts);
  await calls.loadAccounts();
  const found = ['/Items', '/second/Items', '/secondary'].map(path => findServer(`https://host${path}`)?.id);
  expect(found).toEqual([0, 1, 0]);
  expect(findServer('https://hosts/Items')).toBeUndefined();
});
