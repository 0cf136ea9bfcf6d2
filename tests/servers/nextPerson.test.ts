import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { SampleClient } from '../../sample/server/SampleClient';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { choose } from '../player/choose';
import { createLibrary } from '../player/createLibrary';
import { makeMedia } from '../player/makeMedia';
import { playAll } from '../player/playAll';
import { addServer } from './addServer';
import { openSignedIn } from './openSignedIn';
import { signIn } from './signIn';
import { startTestServer } from './startTestServer';

it('brings each person’s language and theme, and gives nobody those of the one before', async () => {
  const { address } = await startTestServer();
  const page = await openSignedIn(address, { locale: 'fr-FR' });
  await expectLook(page, 'en dark');
  await chooseInMenu(page, 'Theme', 'Light');
  await chooseInMenu(page, 'Language', 'Deutsch');
  await expectLook(page, 'de light');
  await expect.poll(() => readSettings(address, 'anna')).toBe('de light');

  await changePerson(page, 'ben');
  await expectLook(page, 'fr dark'); // as his machine is, and a new app
  await changePerson(page, 'anna');
  await expectLook(page, 'de light');
  expect(await readSettings(address, 'ben')).toBe('undefined undefined'); // he has chosen nothing

  await openSignInPage(page); // she is still signed in
  await page.getByRole('button', { name: 'Sprache' }).click();
  await page.getByRole('menuitemradio', { name: 'English' }).click();
  await signIn(page, { name: 'ben' });
  await expectLook(page, 'en dark');
  await expect.poll(() => readSettings(address, 'ben')).toBe('en undefined');
  expect(await readSettings(address, 'anna')).toBe('de light');
  await page.reload();
  await expectLook(page, 'en dark');
});

it('keeps the theme of somebody who is alone with two servers, whatever their name there', async () => {
  const [attic, cellar] = [await startTestServer({ name: 'Attic' }), await startTestServer({ name: 'Cellar' })];
  const { client, place } = await findSettings(cellar.address, 'ben');
  await client.ask(`POST ${place}`, { CustomPrefs: { locale: 'de', themeMode: 'dark' } });
  const page = await openSignedIn(attic.address);
  await chooseInMenu(page, 'Theme', 'Light');
  await openMenu(page);
  await page.getByRole('menuitem', { name: 'Change server' }).click();
  await page.getByRole('button', { name: 'Add server' }).click();
  await addServer(page, cellar.address);
  await page.getByRole('button', { name: 'Cellar http' }).click();
  await signIn(page, { name: 'ben' });
  await expectLook(page, 'de light');
});

it('plays the next person’s film at its own speed', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Film.mkv'), 'testsrc2=s=640x360:r=10:d=90');
  const library = createLibrary([{ Name: 'Film', Path, seconds: 90 }]);
  const server = await startTestServer({ library });
  const page = await openSignedIn(server.address);
  await playAll(page, server, library);
  await choose(page, 'Settings', 'Playback Rate', '0.5x');
  await page.getByRole('button', { name: 'Back', exact: true }).press('Enter');
  await changePerson(page, 'ben');
  await playAll(page, server, library);
  await choose(page, 'Settings', 'Normal');
});

async function expectLook(page: Page, look: string): Promise<void> {
  const read = () => page.evaluate('[document.documentElement.lang, document.documentElement.dataset.theme].join(" ")');
  await page.locator('[aria-haspopup=menu]').first().waitFor();
  await expect.poll(read, { timeout: 10_000 }).toBe(look);
}

const openMenu = (page: Page) => page.getByRole('button', { name: /Account Menu|Kontomenü|Menu du compte/ }).click();

async function chooseInMenu(page: Page, menu: string, choice: string): Promise<void> {
  await openMenu(page);
  await page.getByRole('menuitem', { name: menu }).click();
  await page.getByRole('menuitemradio', { name: choice }).click();
}

async function openSignInPage(page: Page): Promise<void> {
  await openMenu(page);
  await page.getByRole('menuitem', { name: /Change server|Server wechseln|Changer de serveur/ }).click();
  await page.getByRole('button', { name: 'Sample library http' }).click();
}

async function changePerson(page: Page, name: string): Promise<void> {
  await openSignInPage(page);
  await page.locator('[name=username]').fill(name);
  await page.locator('[name=password]').fill('sample');
  await page.keyboard.press('Enter');
  await openMenu(page);
  await page.keyboard.press('Escape');
}

/** The language and the theme that the server knows for them. */
async function readSettings(address: string, name: string): Promise<string> {
  const { client, place } = await findSettings(address, name);
  const settings = (await (await client.ask(`GET ${place}`)).json()) as { CustomPrefs: Record<string, string> };
  return `${settings.CustomPrefs.locale} ${settings.CustomPrefs.themeMode}`;
}

async function findSettings(address: string, name: string) {
  const client = new SampleClient(address, name);
  await client.signIn(name);
  const { Id } = (await (await client.ask('GET /Users/Me')).json()) as { Id: string };
  return { client, place: `/DisplayPreferences/clientSettings?userId=${Id}&client=Quorvin` };
}
