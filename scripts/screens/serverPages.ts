import type { Page } from 'playwright-core';
import { buildLibrary, findCacheFolder } from '../../sample/library';
import { DISCOVERY_PORT } from '../../sample/server/answerDiscovery';
import { startSample } from '../../sample/server/startSample';
import { addServer } from '../../tests/servers/addServer';
import { passFirstSteps } from '../../tests/servers/passFirstSteps';
import { signIn } from '../../tests/servers/signIn';
import { waitForHome } from '../../tests/servers/waitForHome';
import type { PageToShow } from './PageToShow';

/** From the first start to the home page. */
export const serverPages: PageToShow[] = [
  { name: 'add-server', location: '/', prepare: findServer },
  { name: 'add-server-failed', location: '/', prepare: meetNobody },
  { name: 'sign-in', location: '/', prepare: openSignIn },
  { name: 'sign-in-failed', location: '/', prepare: misspellPassword },
  { name: 'quick-connect', location: '/', prepare: openQuickConnect },
  { name: 'choose-server', location: '/', prepare: openServers },
  { name: 'home', location: '/', prepare: openHome },
  { name: 'first-steps', location: '/', isNewcomer: true, prepare: openFirstSteps },
  { name: 'home-tour', location: '/', isNewcomer: true, prepare: openHome },
  { name: 'home-menu', location: '/', prepare: openCardMenu },
  { name: 'home-offline', location: '/', prepare: loseServer },
  { name: 'home-failed', location: '/', prepare: missFeatured },
];

let sample: ReturnType<typeof startSample> | undefined;

/** One server with the whole sample library for all devices. */
export async function findSample(): Promise<string> {
  sample ??= startSample({ discoveryPort: DISCOVERY_PORT }).then(async started => {
    started.open(await buildLibrary(findCacheFolder()));
    return started;
  });
  return (await sample).address;
}

async function findServer(page: Page): Promise<void> {
  await findSample();
  await page.reload(); // it may have looked for servers before there was one
  await page.getByRole('button', { name: 'Sample library' }).waitFor();
}

async function meetNobody(page: Page): Promise<void> {
  await addServer(page, 'http://127.0.0.1:9');
  await page.getByText('Could not connect').waitFor();
}

async function openSignIn(page: Page, address?: string): Promise<void> {
  await addServer(page, address ?? (await findSample()));
  const otherWay = page.getByRole('button', { name: 'Login with username/password' }); // on a television
  const username = page.getByRole('textbox', { name: 'Username' });
  await otherWay.or(username).first().waitFor();
  if (await otherWay.isVisible()) await otherWay.click();
  await username.waitFor();
}

async function misspellPassword(page: Page): Promise<void> {
  await openSignIn(page);
  await signIn(page, { password: 'smaple' });
  await page.locator('[aria-invalid]').waitFor();
}

async function openQuickConnect(page: Page): Promise<void> {
  await openSignIn(page);
  await page.getByRole('button', { name: 'Login with QuickConnect' }).click();
  await page.getByRole('img', { name: 'qr code' }).waitFor();
}

async function openServers(page: Page): Promise<void> {
  await openSignIn(page);
  await page.getByRole('button', { name: 'Change server' }).click();
  await page.getByRole('heading', { name: 'Select server' }).waitFor();
}

async function openFirstSteps(page: Page): Promise<void> {
  await openSignIn(page);
  await signIn(page);
  await page.getByRole('heading', { name: "What's New" }).waitFor();
  await page.waitForLoadState('networkidle');
}

export async function openHome(page: Page, address?: string): Promise<void> {
  await openSignIn(page, address);
  await signIn(page);
  const rows = page.getByRole('heading', { name: 'Next up' });
  const firstSteps = page.getByRole('heading', { name: "What's New" });
  await rows.or(firstSteps).waitFor();
  if (await firstSteps.isVisible()) await passFirstSteps(page);
  await rows.waitFor();
  await page.waitForLoadState('networkidle');
}

async function openCardMenu(page: Page): Promise<void> {
  await openHome(page);
  await page.getByRole('region', { name: 'Next up' }).getByRole('link').first().press('ContextMenu');
  await page.getByRole('menu').first().waitFor();
}

async function missFeatured(page: Page): Promise<void> {
  const server = await startOwnSample();
  server.misbehave({ status: 500, at: '/Items/Latest' });
  await openHome(page, server.address);
  await page.getByRole('button', { name: 'Retry' }).waitFor();
}

async function startOwnSample() {
  const server = await startSample({});
  server.open(await buildLibrary(findCacheFolder()));
  return server;
}

async function loseServer(page: Page): Promise<void> {
  const server = await startOwnSample();
  await openSignIn(page, server.address);
  await signIn(page);
  await waitForHome(page);
  await server.stop();
  await page.reload();
  await page.getByText('No connection to').waitFor();
}
