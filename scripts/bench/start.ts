import { once } from 'node:events';
import { existsSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { chromium } from 'playwright-core';
import { findBrowser } from '../../src/host/findBrowser';
import { openScreen } from '../../tests/openScreen';
import { startProgram } from '../../tests/startProgram';
import { compareTimes } from './compareTimes';
import type { Figure } from './Figure';

const ROUNDS = 15;
const LONGEST_WAIT_MS = 30_000;

/** Without a colour of its own an empty page paints nothing, and there would be no moment to measure. */
const EMPTY_PAGE = '<!doctype html><title>Empty</title><body style="background: #eee">';

/**
 * From the command to the first page that is painted in the app's window, against what the same browser needs to paint
 * an empty page of a server that is up already. Both start with a new profile.
 */
export const start: Figure = {
  name: 'start',
  limit: 1.5,
  async measure() {
    const screen = await openScreen();
    const server = createServer((_, response) => response.setHeader('content-type', 'text/html').end(EMPTY_PAGE));
    await once(server.listen(0, '127.0.0.1'), 'listening');
    const emptyPage = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;

    let appFlags: string[] = [];
    const app = {
      name: 'the app',
      async time() {
        const folder = makeFolder();
        const command = [process.execPath, 'scripts/start.js'];
        const { ms, flags } = await timePaint('first-contentful-paint', folder, command, screen.env);
        appFlags = flags;
        return ms;
      },
    };
    const bareBrowser = {
      name: 'an empty page',
      async time() {
        const folder = makeFolder();
        // Of two flags with the same name the browser takes the last.
        const command = [join(folder, 'browser.sh'), ...appFlags, `--app=${emptyPage}`, `--user-data-dir=${folder}`];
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

/** For the data of one start, with a browser that notes its flags and can be asked when it has painted. */
function makeFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'quorvin-'));
  const script = `#!/bin/sh
printf '%s\\n' "$@" > '${folder}/flags'
exec '${findBrowser()}' --remote-debugging-port=0 "$@" 2>&-
`;
  writeFileSync(join(folder, 'browser.sh'), script, { mode: 0o700 });
  return folder;
}

async function timePaint(paint: string, folder: string, [file, ...args]: string[], screen: NodeJS.ProcessEnv) {
  const env = { ...screen, QUORVIN_DATA: folder, QUORVIN_BROWSER: join(folder, 'browser.sh') };
  const startedAt = Date.now();
  const program = startProgram(file!, args, { env, folder });
  const hasEnded = once(program.process, 'exit').then(() => {
    throw new Error(`${file} has ended before anything was painted`);
  });
  try {
    const flags = (await Promise.race([readFile(join(folder, 'flags')), hasEnded])).split('\n');
    const profile = flags.findLast(flag => flag.startsWith('--user-data-dir='))!.replace(/.*?=/, '');
    const paintedAt = await Promise.race([askPaintTime(paint, profile), hasEnded]);
    return { ms: paintedAt - startedAt, flags };
  } finally {
    await program.end();
  }
}

/** When the browser had something to see on the screen, by its own clock. */
async function askPaintTime(paint: string, profile: string): Promise<number> {
  const [port] = (await readFile(join(profile, 'DevToolsActivePort'))).split('\n');
  const browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`, { timeout: LONGEST_WAIT_MS });
  const windows = browser.contexts()[0]!;
  const page = windows.pages()[0] ?? (await windows.waitForEvent('page'));
  const paintedAt = await page.waitForFunction(
    name => {
      const [entry] = performance.getEntriesByName(name);
      return entry && performance.timeOrigin + entry.startTime;
    },
    paint,
    { timeout: LONGEST_WAIT_MS },
  );
  return (await paintedAt.jsonValue())!;
}

/** Waits until the file is there. */
async function readFile(file: string): Promise<string> {
  const lastTry = Date.now() + LONGEST_WAIT_MS;
  for (;;) {
    const text = existsSync(file) && readFileSync(file, 'utf8').trim();
    if (text) return text;
    if (Date.now() > lastTry) throw new Error(`There is no ${file}`);
    await setTimeout(10);
  }
}
