import { expect, it } from 'vitest';
import { openPage } from '../openPage';
import { startApp } from '../startApp';
import { addServer } from './addServer';
import { startTestServer } from './startTestServer';

it('asks for a new code when QuickConnect has failed, and asks once at a time', async () => {
  const server = await startTestServer();
  const page = await openPage();
  await page.goto(await startApp());
  await addServer(page, server.address);
  await page.getByRole('button', { name: 'Login with QuickConnect' }).click();
  const code = page.getByRole('status').filter({ hasText: /^\d{6}$/ });
  const firstCode = await code.textContent();

  server.misbehave({ status: 404, at: '/QuickConnect/Connect' });
  await page.getByText('QuickConnect feature was deactivated').waitFor();
  server.misbehave({});
  await page.getByRole('button', { name: 'Retry' }).click();
  await code.waitFor();
  expect(await code.textContent()).not.toBe(firstCode);
  expect(server.received.filter(({ path }) => path.startsWith('/QuickConnect/Connect'))).toHaveLength(1);

  await page.getByRole('button', { name: 'Login with username/password' }).click();
  await page.getByRole('textbox', { name: 'Username' }).waitFor();
});

it('leads a television to the password where the server has no QuickConnect', async () => {
  const server = await startTestServer();
  server.misbehave({ status: 401, at: '/QuickConnect/Initiate' });
  const page = await openPage();
  await page.goto(await startApp('--tv'));
  await addServer(page, server.address);
  await page.getByRole('heading', { name: 'Login' }).waitFor();
});

it('gives a code by itself once the server is up', async () => {
  const server = await startTestServer();
  const page = await openPage();
  await page.goto(await startApp('--tv'));
  await addServer(page, server.address);
  const code = page.getByRole('status').filter({ hasText: /^\d{6}$/ });
  await code.waitFor();

  server.misbehave({ isStarting: true });
  await page.getByText('is still starting').waitFor();
  server.misbehave({});
  await code.waitFor();
});
