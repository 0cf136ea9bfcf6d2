import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { it, onTestFinished } from 'vitest';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

it('takes only a folder for downloads that can hold them', async () => {
  const disk = mkdtempSync(join(tmpdir(), 'quorvin-disk-'));
  onTestFinished(() => rmSync(disk, { recursive: true }));
  const { address } = await startTestServer();
  const page = await openSignedIn(address);
  await page.getByTitle('Account Menu').press('Enter');
  await page.getByRole('menuitem', { name: 'Settings' }).press('Enter');
  const row = page.getByRole('button', { name: 'Download folder' });
  await row.press('Enter');

  const path = page.getByRole('textbox', { name: 'Path' });
  await path.fill('/dev/null/films');
  await page.getByRole('button', { name: 'Save' }).press('Enter');
  await page.getByText("can't be written").waitFor();
  await path.fill(disk);
  await path.press('Enter');
  await path.waitFor({ state: 'hidden' });
  await page.getByText(disk).waitFor();
});
