import { mkdir } from 'node:fs/promises';

/** Only the last folder of the path: when the disk of the others is away, nothing is written to the one below it. */
export async function makeFolder(path: string): Promise<void> {
  await mkdir(path).catch(error => {
    if (error.code !== 'EEXIST') throw error;
  });
}
