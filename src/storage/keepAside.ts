import { existsSync, renameSync } from 'node:fs';

/** What SQLite may have left beside a database. */
const COMPANIONS = ['-wal', '-shm', '-journal'];

/** Makes room for a new file where a damaged one lies, and gives the new place of the old one. */
export function keepAside(file: string): string {
  const keptFile = file.replace(/\.\w+$/, ending => `-damaged-${Date.now()}${ending}`);
  renameSync(file, keptFile);
  for (const ending of COMPANIONS) if (existsSync(file + ending)) renameSync(file + ending, keptFile + ending);
  return keptFile;
}
