import { onTestFinished } from 'vitest';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openScreen } from './openScreen';
import { type App, runApp } from './runApp';
import { writeBrowser } from './writeBrowser';

/** A screen, and a browser that lets tests look into its window. Gives the way to start the app there. */
export async function prepareWindow(): Promise<(...args: string[]) => App> {
  const screen = await openScreen();
  onTestFinished(screen.end);
  const dataFolder = makeTestFolder();
  const browser = writeBrowser(dataFolder);
  return (...args) => {
    const app = runApp({ args, dataFolder, env: { ...screen.env, QUORVIN_BROWSER: browser } });
    onTestFinished(app.end);
    return app;
  };
}
