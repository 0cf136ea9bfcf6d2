import { mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { writeFileSafely } from '../../storage/writeFileSafely';

/** As the browser's settings write it. */
const NEVER = 2;

/**
 * Has the browser connect to nobody before something is really fetched there. It would do so even for what a page may
 * not fetch, and thus tell whoever has written a book that it is open.
 */
export function stopPredictions(profileFolder: string): void {
  const folder = join(profileFolder, 'Default');
  const file = join(folder, 'Preferences');
  const settings = readSettings(file);
  if (settings.net?.network_prediction_options === NEVER) return;
  try {
    mkdirSync(folder, { recursive: true, mode: 0o700 }); // only the user may read it
    const net = { ...settings.net, network_prediction_options: NEVER };
    writeFileSafely(file, JSON.stringify({ ...settings, net }));
  } catch {
    // The disk is full, of which others tell. The window opens all the same.
  }
}

function readSettings(file: string): { net?: Record<string, unknown> } {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    return {}; // none yet, or the browser would begin anew too
  }
}
