import { readlinkSync, rmSync } from 'node:fs';
import { hostname } from 'node:os';
import { join } from 'node:path';

/**
 * A browser that was killed leaves a lock in its profile, and none opens one that was locked under another host name.
 * Since a folder has only one app, that can only have been this machine, before it was renamed.
 */
export function dropForeignLock(profileFolder: string): void {
  const lock = join(profileFolder, 'SingletonLock');
  try {
    const [, owner] = /^(.*)-\d+$/.exec(readlinkSync(lock)) ?? [];
    if (owner !== hostname()) rmSync(lock);
  } catch {
    // There is none.
  }
}
