import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { ReceivedRequest } from '../../sample/server/startSample';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { createLibrary } from '../player/createLibrary';
import { makeMedia } from '../player/makeMedia';
import { playAll } from '../player/playAll';
import { startApp } from '../startApp';
import { addServer } from './addServer';
import { holdAnswers } from './holdAnswers';
import { openSignedIn } from './openSignedIn';
import { signIn } from './signIn';
import { startTestServer } from './startTestServer';
import { waitForHome } from './waitForHome';

it('goes from one server to another and back without signing in again, and shows no token to the wrong one', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Song.flac'), 'sine=d=90');
  const library = createLibrary([{ Name: 'Song', Path, seconds: 90, isSong: true }]);
  const [attic, cellar] = [
    await startTestServer({ name: 'Attic' }),
    await startTestServer({ name: 'Cellar', library }),
  ];
  const app = await startApp();
  const page = await openSignedIn(attic.address, {}, app);
  await waitForHome(page);

  await changeServer(page);
  await page.getByRole('button', { name: 'Add server' }).click();
  await addServer(page, cellar.address);
  await page.getByRole('button', { name: 'Cellar http' }).click();
  await signIn(page, { name: 'ben' });
  await waitForHome(page);
  await playAll(page, cellar, library);

  const otherWindow = await openPage();
  await otherWindow.goto(app);
  await changeServer(otherWindow);
  const visits = countVisits(attic.received);
  await otherWindow.getByRole('button', { name: 'Attic http' }).click();
  await page.getByRole('region', { name: 'Now playing' }).waitFor({ state: 'hidden' }); // what follows would count for the other user
  await waitForHome(page);
  await expect.poll(() => countVisits(attic.received)).toBeGreaterThan(visits);
  const [atticTokens, cellarTokens] = [tokensIn(attic.received), tokensIn(cellar.received)];
  expect(atticTokens).toHaveLength(1);
  expect(cellarTokens).toHaveLength(1);
  expect(atticTokens).not.toEqual(cellarTokens);

  await changeServer(page);
  await page.getByRole('button', { name: 'Delete Cellar' }).click();
  await page.getByRole('button', { name: 'Cellar http' }).waitFor({ state: 'hidden' });
  await page.reload();
  await waitForHome(page);
});

it('has several users at one server, who change places by their names, but not without the password', async () => {
  const server = await startTestServer();
  const page = await openSignedIn(server.address);
  await waitForHome(page);
  await leaveForLogin();
  await page.getByRole('textbox', { name: 'Username' }).fill('mia');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await waitFor('M');

  await leaveForLogin();
  await page.getByRole('button', { name: 'anna', exact: true }).click();
  await page.keyboard.type('sample');
  await page.keyboard.press('Enter');
  await waitFor('A');
  const { Username, Pw } = server.received.findLast(({ path }) => path.includes('Authenticate'))!.body as SignInBody;
  expect([Username, Pw]).toEqual(['anna', 'sample']);

  await leaveForLogin();
  await page.getByRole('button', { name: 'mia', exact: true }).click(); // she has none
  await waitFor('M');

  async function leaveForLogin() {
    await changeServer(page);
    await page.getByRole('button', { name: 'Sample library http' }).click();
  }

  async function waitFor(initial: string) {
    await page.getByRole('button', { name: 'Account Menu' }).getByText(initial, { exact: true }).waitFor();
  }
});

it('asks a child who they are at the server that a parent has used, and leads them back', async () => {
  const [attic, cellar] = [await startTestServer({ name: 'Attic' }), await startTestServer({ name: 'Cellar' })];
  const page = await openSignedIn(attic.address);
  await waitForHome(page);
  await changeServer(page);
  await page.getByRole('button', { name: 'Add server' }).click();
  await addServer(page, cellar.address);
  await page.getByRole('button', { name: 'Cellar http' }).click();
  await signIn(page);
  await waitForHome(page);

  for (const name of ['Attic http', 'Attic http']) {
    await changeServer(page);
    await page.getByRole('button', { name }).click();
  }
  await signIn(page, { name: 'ben' });
  const child = page.getByRole('button', { name: 'Account Menu' }).getByText('B', { exact: true });
  await child.waitFor();
  await changeServer(page);
  await page.getByRole('button', { name: 'Cellar http' }).click();
  await page.getByText('Cellar - v').waitFor();
  await page.getByRole('button', { name: 'anna', exact: true }).click(); // she has a password
  await page.goBack();
  await page.getByRole('button', { name: 'Change server' }).click();
  await page.getByRole('button', { name: 'Attic http' }).click();
  await child.waitFor();
});

it('adds the server of the corrected address, and leads back from there', async () => {
  const [slow, right] = [await startTestServer({ name: 'Slow' }), await startTestServer({ name: 'Right' })];
  const answer = holdAnswers(slow);
  const page = await openPage();
  await page.goto(await startApp());
  await addServer(page, slow.address);
  await page.getByRole('button', { name: 'Loading...' }).waitFor();
  await addServer(page, right.address);
  await page.getByText('Right - v').waitFor();
  answer();
  await signIn(page);
  await waitForHome(page);

  await changeServer(page);
  await page.getByRole('button', { name: 'Add server' }).click();
  await page.getByRole('heading', { name: 'Add server' }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('heading', { name: 'Select server' }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await waitForHome(page);
});

it('stays at the chosen server when one that was given up answers late', async () => {
  const [slow, quick] = [await startTestServer({ name: 'Slow' }), await startTestServer({ name: 'Quick' })];
  const page = await openPage();
  await page.goto(await startApp());
  await addServer(page, slow.address);
  await page.getByRole('button', { name: 'Change server' }).click();
  await page.getByRole('button', { name: 'Add server' }).click();
  await addServer(page, quick.address);

  const answer = holdAnswers(slow);
  await page.getByRole('button', { name: 'Slow http' }).click();
  await page.getByRole('dialog', { name: 'Connecting to server...' }).waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Quick http' }).click();
  await page.getByText('Quick - v').waitFor();
  answer();
  quick.misbehave({ delayMs: 500 }); // by its answer, the other one's has come
  await signIn(page);
  await waitForHome(page);
});

interface SignInBody {
  Username: string;
  Pw: string;
}

async function changeServer(page: Page): Promise<void> {
  await page.getByTitle('Account Menu').click();
  await page.getByRole('menuitem', { name: 'Change server' }).click();
}

/** Each time that a user comes, the app asks for their settings. */
const countVisits = (requests: ReceivedRequest[]) =>
  requests.filter(({ method, path }) => method === 'GET' && path.startsWith('/DisplayPreferences')).length;

/** Each token that a server was shown, once. */
function tokensIn(requests: ReceivedRequest[]): string[] {
  const seen = requests.map(({ path, headers }) => /(?:Token="|ApiKey=)(\w+)/.exec(`${headers.authorization} ${path}`));
  return [...new Set(seen.flatMap(match => match?.[1] ?? []))];
}
