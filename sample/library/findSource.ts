import { existsSync } from 'node:fs';
import { join } from 'node:path';

/** A file beside this script, such as a picture, also when the script runs as dist/sample/main.js. */
export function findSource(path: string): string {
  const folders = [import.meta.dirname, join(import.meta.dirname, '../../sample/library')];
  const found = folders.map(folder => join(folder, path)).find(existsSync);
  if (!found) throw new Error(`The sample library's ${path} is missing.`);
  return found;
}
