import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { vi } from 'vitest';

/** In the app's data folder. */
export const PORT_FILE = 'browser/DevToolsActivePort';

/** The page in the window of an app that `prepareWindow` has started. */
export async function seeWindow(dataFolder: string): Promise<Page> {
  const portFile = join(dataFolder, PORT_FILE);
  const port = await vi.waitUntil(() => existsSync(portFile) && readFileSync(portFile, 'utf8').split('\n')[0], 20_000);
  const browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`);
  const context = browser.contexts()[0]!;
  return context.pages()[0] ?? context.waitForEvent('page');
}
