import { once } from 'node:events';
import { mkdtempSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { openScreen } from '../../tests/openScreen';
import { seeWindow } from '../../tests/seeWindow';
import { startProgram } from '../../tests/startProgram';
import { writeBrowser } from '../../tests/writeBrowser';
import { compareTimes } from './compareTimes';
import type { Figure } from './Figure';

const ROUNDS = 15;
/** All is painted by then. A page that somebody looks into while it loads needs a third longer. */
const LOOK_AFTER_MS = 2500;

/** Without a colour of its own an empty page paints nothing, and there would be no moment to measure. */
const EMPTY_PAGE = '<!doctype html><title>Empty</title><body style="background: #eee">';

/**
 * From the command to the first page that is painted in the app's window, against what the same browser needs to paint
 * an empty page of a server that is up already. Both start with a new profile. Machines differ: it is 1.4 on some and 1.8
 * on others, so compare on the same one.
 */
export const start: Figure = {
  name: 'start',
  limit: 1.9,
  async measure() {
    const screen = await openScreen();
    const server = createServer((_, response) => response.setHeader('content-type', 'text/html').end(EMPTY_PAGE));
    await once(server.listen(0, '127.0.0.1'), 'listening');
    const emptyPage = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;

    let appFlags: string[] = [];
    const app = {
      name: 'the app',
      async time() {
        const command = [process.execPath, 'scripts/start.js'];
        const { ms, flags } = await timePaint('first-contentful-paint', makeFolder(), command, screen.env);
        appFlags = flags;
        return ms;
      },
    };
    const bareBrowser = {
      name: 'an empty page',
      async time() {
        const folder = makeFolder();
        // Of two flags with the same name the browser takes the last.
        const ownFlags = [`--app=${emptyPage}`, `--user-data-dir=${join(folder, 'browser')}`];
        const command = [writeBrowser(folder), ...appFlags, ...ownFlags];
        return (await timePaint('first-paint', folder, command, screen.env)).ms;
      },
    };
    try {
      return await compareTimes(app, bareBrowser, ROUNDS);
    } finally {
      server.close();
      await screen.end();
    }
  },
};

/** For the data of one start. */
const makeFolder = () => mkdtempSync(join(tmpdir(), 'quorvin-'));

async function timePaint(paint: string, folder: string, [file, ...args]: string[], screen: NodeJS.ProcessEnv) {
  const env = { ...screen, QUORVIN_DATA: folder, QUORVIN_BROWSER: writeBrowser(folder) };
  const startedAt = Date.now();
  const program = startProgram(file!, args, { env, folder });
  const hasEnded = once(program.process, 'exit').then(() => {
    throw new Error(`${file} has ended before anything was painted`);
  });
  try {
    const paintedAt = await Promise.race([askPaintTime(paint, folder), hasEnded]);
    const flags = readFileSync(join(folder, 'browser.flags'), 'utf8').trim().split('\n');
    return { ms: paintedAt - startedAt, flags };
  } finally {
    await program.end();
  }
}

/** When the browser had something to see on the screen, by its own clock. */
async function askPaintTime(paint: string, folder: string): Promise<number> {
  await setTimeout(LOOK_AFTER_MS);
  const page = await seeWindow(folder);
  const paintedAt = await page.waitForFunction(name => {
    const [entry] = performance.getEntriesByName(name);
    return entry && performance.timeOrigin + entry.startTime;
  }, paint);
  return (await paintedAt.jsonValue())!;
}
