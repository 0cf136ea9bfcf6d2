import { readFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';

/** Where the user keeps documents. On Linux the folder is named in the user's language. */
export function findDocumentsFolder(): string {
  const usualFolder = join(homedir(), 'Documents');
  if (process.platform !== 'linux') return usualFolder;
  const settingsFolder = process.env.XDG_CONFIG_HOME || join(homedir(), '.config');
  try {
    const settings = readFileSync(join(settingsFolder, 'user-dirs.dirs'), 'utf8');
    const folder = /^XDG_DOCUMENTS_DIR="(.+)"/m.exec(settings)?.[1];
    return folder?.replace('$HOME', homedir()) ?? usualFolder;
  } catch {
    return usualFolder; // a machine without a desktop has no such settings
  }
}
