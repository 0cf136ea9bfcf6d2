import { statfs } from 'node:fs/promises';

/** For all else that writes to the disk. */
const LEFT_FREE_BYTES = 200 * 1024 ** 2;

/** So many bytes may still come to this folder. */
export async function readRoom(folder: string, leftFreeBytes = LEFT_FREE_BYTES): Promise<number> {
  const { bavail, bsize } = await statfs(folder);
  return bavail * bsize - leftFreeBytes;
}
