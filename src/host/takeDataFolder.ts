import { mkdtempSync } from 'node:fs';
import { homedir, tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import type { HostTrouble } from '../platform/HostTrouble';
import { claimFolder } from './claimFolder';
import { forgetWithProcess } from './forgetWithProcess';
import type { StartArguments } from './readStartArguments';
import { callRunningApp } from './runningApp';

const TRY_AGAIN_AFTER_MS = 100;
const GIVE_UP_AFTER_MS = 15_000;

export interface DataFolder {
  path: string;
  /** Why it is one that ends with this process. */
  trouble?: HostTrouble;
}

/** The folder for the app's data, for this process alone. Nothing when the app runs already; it has come to the front. */
export async function takeDataFolder(startArguments: StartArguments): Promise<DataFolder | undefined> {
  const path = placeForData();
  const startedAt = Date.now();
  while (Date.now() - startedAt < GIVE_UP_AFTER_MS) {
    try {
      if (claimFolder(path)) return { path };
    } catch {
      const passing = mkdtempSync(join(tmpdir(), 'quorvin-'));
      forgetWithProcess(passing);
      return { path: passing, trouble: { kind: 'forgetful', about: path } };
    }
    const answer = await callRunningApp(path, startArguments);
    if (answer) {
      console.log(answer);
      return undefined;
    }
    await setTimeout(TRY_AGAIN_AFTER_MS); // the other one may be starting, or ending
  }
  throw new Error("Quorvin is already running, but doesn't answer: end that process, then start it again.");
}

/** Where the operating system keeps an app's data, or where QUORVIN_DATA says. */
function placeForData(): string {
  return process.env.QUORVIN_DATA ? resolve(process.env.QUORVIN_DATA) : join(placeForApps(), 'quorvin');
}

/** Where the operating system has a folder for each app's data. */
export function placeForApps(): string {
  if (process.platform === 'win32') return process.env.LOCALAPPDATA ?? join(homedir(), 'AppData', 'Local');
  if (process.platform === 'darwin') return join(homedir(), 'Library', 'Application Support');
  return process.env.XDG_DATA_HOME || join(homedir(), '.local', 'share');
}
