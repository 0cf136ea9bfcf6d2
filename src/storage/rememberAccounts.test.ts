import { expect, it, vi } from 'vitest';
import { keepAccounts } from './keepAccounts';
import { makeTestFolder } from './makeTestFolder';
import { openDatabase } from './openDatabase';
import { openSecrets } from './openSecrets';
import { rememberAccounts } from './rememberAccounts';
import { StorageTrouble } from './StorageTrouble';

const SIGN_IN = { addresses: ['http://attic', 'http://away'], token: 'token' };
const full = new StorageTrouble('full', 'db.sqlite');

/** On a disk that can become full. */
function openAccounts() {
  const folder = makeTestFolder();
  const database = openDatabase(
    folder,
    openSecrets(folder, async () => undefined),
  );
  const kept = keepAccounts(database);
  const tell = vi.fn();
  const fill = () => {
    for (const call of ['saveServer', 'saveUser', 'deleteServer', 'deleteUser'] as const)
      vi.spyOn(kept, call).mockRejectedValue(full);
  };
  return { kept, accounts: rememberAccounts(kept, tell), tell, fill };
}

it('lets somebody sign in on a full disk, until the app ends', async () => {
  const { accounts, kept, tell, fill } = openAccounts();
  await accounts.saveServer({ serverName: 'Attic' });
  fill();
  const id = await accounts.saveServer({ serverName: 'Cellar' });
  await accounts.saveUser({ id: 'anna', signIn: SIGN_IN });
  expect(tell).toHaveBeenCalledWith(full);
  expect(await accounts.loadAccounts()).toMatchObject({
    servers: [{ serverName: 'Attic' }, { serverName: 'Cellar', id }],
    users: [{ id: 'anna', signIn: SIGN_IN }],
  });
  expect(await kept.loadAccounts()).toMatchObject({ servers: [{ serverName: 'Attic' }], users: [] });

  await accounts.saveUser({ id: 'anna' });
  await accounts.deleteServer(id);
  expect(await accounts.loadAccounts()).toMatchObject({ servers: [{ serverName: 'Attic' }], users: [] });
});

it('says so when somebody can’t be signed out, as the next start would find them signed in', async () => {
  const { accounts, fill } = openAccounts();
  await accounts.saveUser({ id: 'anna', signIn: SIGN_IN });
  fill();
  await expect(accounts.saveUser({ id: 'anna' })).rejects.toBe(full);
  await expect(accounts.deleteUser('anna')).rejects.toBe(full);
});

it('marks accounts that take the place of those that can’t be read', async () => {
  const { accounts, kept } = openAccounts();
  vi.spyOn(kept, 'loadAccounts').mockRejectedValue(new StorageTrouble('locked', 'db.sqlite'));
  vi.spyOn(kept, 'saveUser').mockRejectedValue(new StorageTrouble('locked', 'db.sqlite'));
  await accounts.saveUser({ id: 'anna', signIn: SIGN_IN });
  expect(await accounts.loadAccounts()).toMatchObject({ users: [{ id: 'anna' }], arePassing: true });
});
