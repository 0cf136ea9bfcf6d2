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
import { waitForHome } from '../../tests/servers/waitForHome';
import { startProgram } from '../../tests/startProgram';

export interface SampleApp {
  page: Page;
  end(): Promise<void>;
}

/**
 * The built app with somebody signed in at a sample server, which has a process of its own and takes these arguments.
 * The page gets the functions of the watcher, which is a script.
 */
export async function openSampleApp(watcher: URL, ...args: string[]): Promise<SampleApp> {
  const folder = mkdtempSync(join(tmpdir(), 'quorvin-'));
  const sample = startProgram(process.execPath, ['dist/sample/main.js', '--port', '0', '--folder', folder, ...args], {
    folder,
  });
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
    await page.addInitScript({ path: fileURLToPath(watcher) });
    await page.goto(await app.address());
    await addServer(page, /http:\S+\d/.exec(output)![0]);
    await signIn(page);
    await waitForHome(page);
    return { page, end };
  } catch (error) {
    await end();
    throw error;
  }
}
