import { closeSync, fsyncSync, openSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { explainError } from './StorageTrouble';

/** Until the new content is whole on the disk, the old one stays. Only the user can read the file. */
export function writeFileSafely(file: string, content: string | Uint8Array): void {
  const newFile = `${file}.new`;
  try {
    const descriptor = openSync(newFile, 'w', 0o600);
    try {
      writeFileSync(descriptor, content);
      fsyncSync(descriptor);
    } finally {
      closeSync(descriptor);
    }
    renameSync(newFile, file);
  } catch (error) {
    rmSync(newFile, { force: true });
    throw explainError(error, file);
  }
}
