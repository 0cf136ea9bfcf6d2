import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { readWhenThere } from './readWhenThere';

/** In the app's data folder. */
export const PORT_FILE = 'browser/DevToolsActivePort';

/** The page in the window of an app whose browser comes from `writeBrowser`. */
export async function seeWindow(dataFolder: string): Promise<Page> {
  const [port] = (await readWhenThere(join(dataFolder, PORT_FILE))).split('\n');
  const browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`);
  const context = browser.contexts()[0]!;
  context.setDefaultTimeout(60_000);
  return context.pages()[0] ?? context.waitForEvent('page');
}
