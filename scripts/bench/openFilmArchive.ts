import { once } from 'node:events';
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { launchBrowser } from '../../tests/launchBrowser';
import { runApp } from '../../tests/runApp';
import { addServer } from '../../tests/servers/addServer';
import { signIn } from '../../tests/servers/signIn';
import { startProgram } from '../../tests/startProgram';

/** The built app with the page of a library, whose titles a server in a process of its own has. */
export async function openFilmArchive(titles: number): Promise<{ page: Page; end(): Promise<void> }> {
  const folder = mkdtempSync(join(tmpdir(), 'quorvin-'));
  const args = ['dist/sample/main.js', '--port', '0', '--folder', folder, '--titles', String(titles)];
  const sample = startProgram(process.execPath, args, { folder });
  const app = runApp();
  const browser = await launchBrowser();
  const end = async () => {
    await browser.close();
    await Promise.all([app.end(), sample.end()]);
  };
  try {
    let output = '';
    while (!output.includes('is complete')) output += (await once(sample.process.stdout!, 'data'))[0];
    const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
    await page.addInitScript({ path: fileURLToPath(new URL('watchGrid.js', import.meta.url)) });
    await page.goto(await app.address());
    await addServer(page, /http:\S+\d/.exec(output)![0]);
    await signIn(page);
    await page.getByRole('link', { name: 'Film archive' }).first().press('Enter');
    await page.getByRole('list', { name: 'Film archive' }).getByRole('listitem').first().waitFor();
    return { page, end };
  } catch (error) {
    await end();
    throw error;
  }
}
