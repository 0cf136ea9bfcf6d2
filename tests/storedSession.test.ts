import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import { SampleClient } from '../sample/server/SampleClient';
import { startSample } from '../sample/server/startSample';
import { keepAccounts } from '../src/storage/keepAccounts';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openDatabase } from '../src/storage/openDatabase';
import { openSecrets } from '../src/storage/openSecrets';
import { openPage } from './openPage';
import { runApp } from './runApp';

const ANNA = '5be39e1a6d0c4b06a5f9b6a3a1f0c7d1';

it('opens at home as before, without the server too, until the user signs out', async () => {
  const sample = await startSample({ library: EMPTY_LIBRARY });
  onTestFinished(sample.stop);
  const client = new SampleClient(sample.address);
  await client.signIn();
  await client.ask(`POST /DisplayPreferences/clientSettings?userId=${ANNA}&client=Quorvin`, {
    CustomPrefs: { locale: 'de', themeMode: 'light' },
  });
  const dataFolder = await saveSession(client);
  const start = async () => {
    const app = runApp({ dataFolder });
    onTestFinished(app.end);
    const page = await openPage();
    await page.goto(await app.address());
    return { page, end: app.end };
  };

  const first = await start();
  await first.page.getByRole('button', { name: 'Kontomenü' }).waitFor();
  await first.page.locator('html[lang=de][data-theme=light]').waitFor();
  await first.end();

  await sample.stop();
  const second = await start();
  await second.page.getByRole('button', { name: 'Kontomenü' }).click();
  await second.page.getByRole('menuitem', { name: 'Abmelden' }).click();
  await second.page.getByRole('button', { name: 'Kontomenü' }).waitFor({ state: 'detached' });
  await second.end();
  const [user] = (await readAccounts(dataFolder)).users;
  expect(user).toMatchObject({ name: 'anna' });
  expect(user!.signIn).toBeUndefined();
});

/** A data folder as it is left by somebody who has signed in. */
async function saveSession({ address, token }: SampleClient): Promise<string> {
  const folder = makeTestFolder();
  const database = openDatabase(
    folder,
    openSecrets(folder, async () => undefined),
  );
  const accounts = keepAccounts(database);
  await accounts.saveServer({ serverName: 'Sample', publicAddress: address });
  await accounts.saveUser({ id: ANNA, name: 'anna', signIn: { addresses: [address], token } });
  await database.close();
  const preferences = { currentServerIndexKey: 0, currentUserIndexKey: 0, 'keyOnboardedFirstLaunch1.10.0': true };
  writeFileSync(join(folder, 'preferences.json'), JSON.stringify(preferences));
  return folder;
}

async function readAccounts(folder: string) {
  const database = openDatabase(
    folder,
    openSecrets(folder, async () => undefined),
  );
  const accounts = await keepAccounts(database).loadAccounts();
  await database.close();
  return accounts;
}
