import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { onTestFinished } from 'vitest';
import { findBrowser } from '../src/host/findBrowser';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openScreen } from './openScreen';
import { type App, runApp } from './runApp';

/** A screen, and a browser that lets tests look into its window. Gives the way to start the app there. */
export async function prepareWindow(): Promise<(...args: string[]) => App> {
  const screen = await openScreen();
  onTestFinished(screen.end);
  const dataFolder = makeTestFolder();
  const browser = join(dataFolder, 'browser.sh');
  writeFileSync(browser, `#!/bin/sh\nexec "${findBrowser()}" --remote-debugging-port=0 "$@"\n`, { mode: 0o700 });
  return (...args) => {
    const app = runApp({ args, dataFolder, env: { ...screen.env, QUORVIN_BROWSER: browser } });
    onTestFinished(app.end);
    return app;
  };
}
