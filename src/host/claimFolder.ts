import { accessSync, constants, mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from '@photostructure/sqlite';

const SQLITE_BUSY = 5;
const claims: InstanceType<typeof DatabaseSync>[] = []; // a claim would end with its object

/**
 * Makes this process the only app on a folder, until it ends in whatever way. False when another is. Node can't lock a
 * file, but SQLite can, on every system.
 */
export function claimFolder(folder: string): boolean {
  mkdirSync(folder, { recursive: true, mode: 0o700 }); // only the user may read it
  accessSync(folder, constants.W_OK);
  const claim = new DatabaseSync(join(folder, 'running.lock'));
  try {
    claim.exec('PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE'); // writes nothing: a full disk is no obstacle
    claims.push(claim);
    return true;
  } catch (error) {
    claim.close();
    if ((error as { errcode?: number }).errcode === SQLITE_BUSY) return false;
    throw error;
  }
}
