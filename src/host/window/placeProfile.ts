import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { basename, join } from 'node:path';

/**
 * Ubuntu's Chromium is a snap. Hidden folders are closed to it, and it has a /tmp of its own, so its profile lies in the
 * folder that each snap has in the user's.
 */
export function placeProfile(browser: string, folder: string): string {
  const snap = basename(browser).replace('chromium-browser', 'chromium'); // that is a script, which starts the snap
  return existsSync(`/snap/bin/${snap}`) ? join(homedir(), 'snap', snap, 'common', folder) : folder;
}
