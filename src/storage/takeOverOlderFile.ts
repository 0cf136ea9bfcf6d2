import { closeSync, existsSync, fsyncSync, openSync, renameSync, rmSync } from 'node:fs';
import { connect } from './connect';
import { explainError } from './StorageTrouble';

const NOT_A_DATABASE = 26;

/**
 * Moves the database from where older versions kept it, unless there is one in the new place. That was among the
 * user's documents, where a file of the same name may belong to another program: it is left alone.
 */
export async function takeOverOlderFile(olderFile: string, file: string): Promise<void> {
  if (existsSync(file) || !existsSync(olderFile)) return;
  const newFile = `${file}.new`;
  try {
    rmSync(newFile, { force: true });
    if (!(await copyOwnDatabase(olderFile, newFile))) return;
    syncToDisk(newFile);
    renameSync(newFile, file);
  } catch (error) {
    throw explainError(error, olderFile);
  }
  try {
    for (const ending of ['', '-wal', '-shm']) rmSync(olderFile + ending, { force: true });
  } catch {
    // Nobody reads it any more.
  }
}

/** SQLite makes the copy: it knows of changes that still lie in a file beside the database. */
async function copyOwnDatabase(olderFile: string, newFile: string): Promise<boolean> {
  const database = await connect(olderFile);
  try {
    const ownTables = "SELECT name FROM sqlite_schema WHERE name IN ('server_info', 'user', 'access_token')";
    const isOwn = database.prepare(ownTables).all().length === 3;
    if (isOwn) database.prepare('VACUUM INTO ?').run(newFile);
    return isOwn;
  } catch (error) {
    if ((error as { errcode?: number }).errcode === NOT_A_DATABASE) return false;
    throw error;
  } finally {
    database.close();
  }
}

function syncToDisk(file: string): void {
  const descriptor = openSync(file, 'r+');
  try {
    fsyncSync(descriptor);
  } finally {
    closeSync(descriptor);
  }
}
