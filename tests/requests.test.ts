import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import { createItem } from '../sample/library/createItem';
import { startRequestService } from '../sample/requests/startRequestService';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

const NAME = 'The Lamplighters';
const TMDB_ID = 96_000_001; // with three seasons, of which nobody has asked for any

it('asks for a missing season, shows what becomes of it, and leaves a service that hangs, is away or has forgotten the user', async () => {
  const service = await startRequestService();
  onTestFinished(service.stop);
  const { requests } = service.service;
  const earlier = requests.length;
  const page = await openSignedIn(await startServer());
  await openSeries(page);
  await page.getByRole('button', { name: 'Add to library' }).press('Enter');
  await link(page, service.address, 'ben');
  const sheet = page.getByRole('dialog', { name: NAME });
  await sheet.getByText('Season 2').click();
  await sheet.getByRole('button', { name: 'Request' }).dblclick();
  await sheet.getByText('Are you sure').waitFor();
  await sheet.getByRole('button', { name: 'Submit' }).dblclick();
  await sheet.waitFor({ state: 'detached' });
  expect(requests.slice(earlier)).toMatchObject([{ account: { name: 'ben' }, seasons: [2] }]);

  const seasons = page.getByRole('region', { name: 'Seasons' });
  await seasons.getByText('Awaiting review').waitFor();
  await seasons.getByRole('link', { name: 'Season 1' }).press('Enter');
  await seasons.waitFor({ state: 'hidden' });
  requests[earlier]!.status = 2;
  await page.goBack();
  await seasons.getByText('Requested').waitFor();

  service.misbehave({ delayMs: 600_000 });
  await page.reload(); // it begins at home
  await openSeries(page);
  const add = page.getByRole('button', { name: 'Add to library' });
  await add.press('Enter');
  await page.getByRole('dialog', { name: 'Loading' }).press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  service.misbehave({ status: 502 });
  await page.reload();
  await openSeries(page);
  await add.press('Enter');
  await page.getByText('Jellyseerr connection failed').first().waitFor();
  expect(await page.getByRole('dialog').count()).toBe(0); // nobody has to sign in again

  service.misbehave({ signsOut: true });
  await page.reload();
  await openSeries(page);
  await add.press('Enter');
  await link(page, service.address, 'mia', '');
  await sheet.getByText('you are unable to make requests').waitFor();
  expect(await sheet.getByRole('button', { name: 'Request' }).count()).toBe(0);
});

async function startServer(): Promise<string> {
  const folder = { IsFolder: true };
  const view = createItem('Shows', { ...folder, Name: 'Shows', Type: 'CollectionFolder', CollectionType: 'tvshows' });
  const ProviderIds = { Tmdb: String(TMDB_ID) };
  const series = createItem(NAME, { ...folder, Name: NAME, Type: 'Series', ParentId: view.Id, ProviderIds });
  const inSeries = { ParentId: series.Id, SeriesId: series.Id, SeriesName: NAME };
  const season = createItem('1', { ...folder, ...inSeries, Name: 'Season 1', Type: 'Season', IndexNumber: 1 });
  const server = await startTestServer({ library: { ...EMPTY_LIBRARY, views: [view], items: [series, season] } });
  return server.address;
}

async function openSeries(page: Page): Promise<void> {
  await page.getByRole('link', { name: 'Shows', exact: true }).first().press('Enter');
  await page.getByRole('list', { name: 'Shows' }).getByRole('link', { name: NAME }).first().press('Enter');
}

async function link(page: Page, address: string, user: string, password = 'sample'): Promise<void> {
  const sheet = page.getByRole('dialog', { name: 'Jellyseerr' });
  await sheet.getByRole('textbox', { name: 'Server Address' }).fill(address);
  await sheet.getByRole('textbox', { name: 'Username' }).fill(user);
  await sheet.getByRole('textbox', { name: 'Password' }).fill(password);
  await sheet.getByRole('button', { name: 'Login', exact: true }).press('Enter');
}
