import { once } from 'node:events';
import { createServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { DatabaseSync } from '@photostructure/sqlite';
import { expect, it, onTestFinished } from 'vitest';
import type { Misbehaviour } from '../../sample/server/Misbehaviour';
import { testCertificate } from '../../src/host/http/testCertificate';
import { openPage } from '../openPage';
import { runApp } from '../runApp';
import { startApp } from '../startApp';
import { addServer } from './addServer';
import { signIn } from './signIn';
import { startTestServer } from './startTestServer';
import { waitForHome } from './waitForHome';

const misbehaving = (misbehaviour: Misbehaviour) => async () => {
  const server = await startTestServer();
  server.misbehave(misbehaviour);
  return server.address;
};

it.each<[what: string, address: () => Promise<string>, sentence: string]>([
  ['nothing', async () => '', 'This field is required'],
  ['no address', async () => 'http://', 'Please enter a valid jellyfin server url'],
  ['an address where nobody answers', async () => 'http://127.0.0.1:9', 'Could not connect to the server'],
  ['a server too old', misbehaving({ version: '10.7.7' }), 'Server version too low'],
  ['another product', misbehaving({ product: 'Some Server' }), 'There is something other than a Jellyfin server'],
  ['a server that is starting', misbehaving({ isStarting: true }), 'is still starting'],
  ['a certificate that nobody knows', serveUntrusted, "can't be trusted"],
])('says beside the address what is wrong with %s, and saves nothing', async (_, findAddress, sentence) => {
  const page = await openPage();
  await page.goto(await startApp());
  await addServer(page, await findAddress());
  const field = page.getByRole('textbox', { name: 'Jellyfin Server address' });
  await page.getByText(sentence).waitFor();
  expect(await field.getAttribute('aria-invalid')).toBe('true');

  await page.reload();
  await page.getByRole('heading', { name: 'Add server' }).waitFor();
  expect(await page.getByRole('button', { name: 'Change server' }).count()).toBe(0);
});

it('says whether the password is wrong or the user locked out, and signs nobody in', async () => {
  const server = await startTestServer();
  const page = await openPage();
  await page.goto(await startApp());
  await addServer(page, server.address.replace('http://', ''));
  await signIn(page, { password: 'wrong' });
  await page.getByText('Could not sign in. Check your details and try again.').waitFor();
  server.misbehave({ status: 403, at: '/Users/AuthenticateByName' });
  await signIn(page);
  await page.getByText("The server doesn't let this user in now.").waitFor();
  server.misbehave({});
  await page.reload();
  await page.getByRole('heading', { name: 'Login' }).waitFor();

  await signIn(page);
  await waitForHome(page);
});

it('says beside a server why it can not be deleted', async () => {
  const server = await startTestServer({ name: 'Attic' });
  const app = runApp();
  onTestFinished(app.end);
  const page = await openPage();
  await page.goto(await app.address());
  await addServer(page, server.address);
  await page.getByRole('button', { name: 'Change server' }).click();

  const otherProgram = new DatabaseSync(join(app.dataFolder, 'db.sqlite'));
  otherProgram.exec('BEGIN EXCLUSIVE');
  const remove = page.getByRole('button', { name: 'Delete Attic' });
  await remove.click();
  await page.getByRole('listitem').getByText('Another program is using').waitFor();
  otherProgram.close();
  await remove.click();
  await remove.waitFor({ state: 'hidden' });
});

async function serveUntrusted(): Promise<string> {
  const server = createServer(testCertificate, (_, response) => response.end()).listen(0, '127.0.0.1');
  onTestFinished(() => void server.close());
  await once(server, 'listening');
  return `https://127.0.0.1:${(server.address() as AddressInfo).port}`;
}
