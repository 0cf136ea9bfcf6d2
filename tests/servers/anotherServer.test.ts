import { join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openSignedIn } from './openSignedIn';
import { startTestServer } from './startTestServer';
import { waitForHome } from './waitForHome';

it('shows no token to another server at the address, says so, and knows its user when the own one is back', async () => {
  const stateFile = join(makeTestFolder(), 'server.json');
  const own = await startTestServer({ stateFile });
  const port = Number(new URL(own.address).port);
  const page = await openSignedIn(own.address);
  await waitForHome(page);
  await own.stop();
  await page.getByText('Could not connect to the server').waitFor();

  const other = await startTestServer({ name: 'Cellar', port });
  await page.getByText(`Another server is at ${own.address} now.`).waitFor();
  await page.getByRole('button', { name: 'Change server' }).click();
  await page.getByRole('button', { name: 'Sample library http' }).click();
  await page.getByText('Cellar - v').waitFor();
  const tokens = other.received.filter(({ headers, path }) => /Token="\w|ApiKey/.test(headers.authorization + path));
  expect(tokens).toEqual([]);
  await other.stop();

  await startTestServer({ stateFile, port });
  await page.evaluate('dispatchEvent(new Event("online"))'); // back in the own network
  await page.getByRole('button', { name: 'anna', exact: true }).click(); // without the password
  await waitForHome(page);
});
