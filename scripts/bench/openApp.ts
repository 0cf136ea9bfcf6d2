import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { launchBrowser } from '../../tests/launchBrowser';
import { runApp } from '../../tests/runApp';
import { addServer } from '../../tests/servers/addServer';
import { signIn } from '../../tests/servers/signIn';
import { waitForHome } from '../../tests/servers/waitForHome';

export interface OpenApp {
  page: Page;
  end(): Promise<void>;
}

interface Options {
  /** A script with functions for the page. */
  watcher: URL;
  viewport?: { width: number; height: number };
  env?: NodeJS.ProcessEnv;
}

/** The built app with somebody signed in at this server. */
export async function openApp(
  server: string,
  { watcher, viewport = { width: 1440, height: 900 }, env }: Options,
): Promise<OpenApp> {
  const app = runApp({ env });
  const browser = await launchBrowser();
  const end = async () => {
    await browser.close();
    await app.end();
  };
  try {
    const page = await browser.newPage({ viewport });
    await page.addInitScript({ path: fileURLToPath(watcher) });
    await page.goto(await app.address());
    await addServer(page, server);
    await signIn(page);
    await waitForHome(page);
    return { page, end };
  } catch (error) {
    await end();
    throw error;
  }
}
