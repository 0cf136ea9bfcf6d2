import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openPage } from '../openPage';
import { runApp } from '../runApp';
import { addServer } from './addServer';
import { signIn } from './signIn';
import { startTestServer } from './startTestServer';
import { waitForHome } from './waitForHome';

it('leads home without typing, also while the server is off, and goes on when it is back', async () => {
  const dataFolder = makeTestFolder();
  const stateFile = join(makeTestFolder(), 'server.json');
  const server = await startTestServer({ stateFile });
  const first = runApp({ dataFolder });
  onTestFinished(first.end);
  const page = await openPage();
  await page.goto(await first.address());
  await addServer(page, server.address);
  await signIn(page);
  await waitForHome(page);
  await first.end();
  await server.stop();

  const second = runApp({ dataFolder });
  onTestFinished(second.end);
  await page.goto(await second.address());
  await waitForHome(page);
  const trouble = page.getByText('Could not connect to the server');
  await trouble.waitFor();
  expect(await page.getByRole('button', { name: 'Retry' }).isVisible()).toBe(true);
  await page.getByRole('textbox', { name: 'Search Everywhere' }).fill('film');
  await trouble.waitFor({ state: 'hidden' });
  const notice = page.getByRole('heading', { name: "The server can't be reached" }); // the home page is hidden
  await notice.waitFor();
  expect(await page.getByText('No connection to Sample library').count()).toBe(0); // the page has told it

  await startTestServer({ stateFile, port: Number(new URL(server.address).port) });
  await notice.waitFor({ state: 'hidden' });
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByText('Looks like your library is empty').waitFor();
});
