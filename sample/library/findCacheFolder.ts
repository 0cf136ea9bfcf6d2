import { homedir } from 'node:os';
import { join } from 'node:path';

/** Where a user's programs keep what they can make again. All checkouts share the sample library there. */
export function findCacheFolder(): string {
  const { XDG_CACHE_HOME, LOCALAPPDATA } = process.env;
  const ofSystem = { darwin: join(homedir(), 'Library/Caches'), win32: LOCALAPPDATA }[process.platform as string];
  return join(ofSystem || XDG_CACHE_HOME || join(homedir(), '.cache'), 'quorvin-sample');
}
