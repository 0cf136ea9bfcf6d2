import { expect, it } from 'vitest';
import { SampleClient } from '../sample/server/SampleClient';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

it('lets an administrator name and delete the server’s devices, and nobody else', async () => {
  const server = await startTestServer();
  const phone = new SampleClient(server.address, 'phone', 'Old phone');
  await phone.signIn();
  await phone.signIn('ben'); // still one device
  const radio = new SampleClient(server.address, 'radio', 'Bathroom radio');
  await radio.signIn();
  const tablet = new SampleClient(server.address, 'tablet', 'Kitchen iPad');
  await tablet.signIn();
  const page = await openSignedIn(server.address);
  await page.getByTitle('Account Menu').press('Enter');
  await page.getByRole('menuitem', { name: 'Settings' }).press('Enter');
  await page.getByRole('link', { name: 'Devices' }).press('Enter');
  const device = (name: string) => page.getByRole('button', { name, exact: true });
  await device('Old phone').waitFor();
  expect(await page.getByRole('listitem').filter({ hasText: 'This device' }).getByRole('checkbox').isDisabled()).toBe(
    true,
  );

  const rename = async (from: string, to: string) => {
    await device(from).press('Enter');
    const field = page.getByRole('textbox', { name: 'Enter custom display name' });
    await field.fill(to);
    await field.press('Enter');
  };
  const dialogClosed = () => page.getByRole('dialog').waitFor({ state: 'detached' });
  await rename('Kitchen iPad', 'K');
  await page.getByText('at least 2 characters').waitFor();
  await page.keyboard.press('Escape');
  await dialogClosed();
  await rename('Kitchen iPad', 'Cook book');
  await device('Cook book').waitFor();
  await dialogClosed();
  await rename('Cook book', '');
  await device('Kitchen iPad').waitFor();
  await dialogClosed();

  const tick = (name: string) => page.getByRole('checkbox', { name }).press('Space');
  const deleteSelected = async () => {
    await page.getByRole('button', { name: 'Delete Selected' }).press('Enter');
    await page.getByRole('button', { name: 'Delete', exact: true }).press('Enter');
    await dialogClosed();
  };
  await tick('Old phone');
  await tick('Bathroom radio');
  await tick('Kitchen iPad');
  await tick('Kitchen iPad');
  server.misbehave({ at: '/Devices', status: 500 });
  await deleteSelected();
  await page.getByText('An error happened').first().waitFor();
  server.misbehave({});
  await page.getByText('2 selected').waitFor();
  await tablet.ask('DELETE /Devices?id=radio'); // by another administrator
  await deleteSelected();
  await device('Old phone').waitFor({ state: 'detached' });
  expect((await phone.ask('GET /Users/Me')).status).toBe(401);
  expect(await page.getByText('selected').count()).toBe(0);

  await page.getByRole('navigation', { name: 'Settings' }).getByRole('button', { name: 'About' }).press('Enter');
  await page.locator('button:focus', { hasText: 'System info' }).waitFor();
  await expect.poll(() => page.locator('main:visible').evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(0);
  await page.getByRole('link', { name: 'Devices' }).press('Enter');

  const user = (await (await tablet.ask('GET /Users/Me')).json()) as { Policy: object };
  await device('Kitchen iPad').press('Enter');
  await page.getByRole('dialog').waitFor();
  server.tell('UserUpdated', { ...user, Policy: { ...user.Policy, IsAdministrator: false } });
  await page.getByRole('heading', { name: 'Settings', level: 1 }).waitFor();
  expect(await page.getByRole('link', { name: 'Devices' }).count()).toBe(0);
  await dialogClosed();
});
