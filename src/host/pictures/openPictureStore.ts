import { mkdir, readdir, readFile, rename, rm, stat, utimes, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { answerKey } from '../http/answerKey';
import type { Picture } from './Picture';

export interface PictureStore {
  find(url: string): Promise<Picture | undefined>;
  keep(url: string, picture: Picture): Promise<void>;
}

/**
 * Pictures as files: a line about the picture, then its bytes. Beyond the limit those go that nobody has looked at for
 * longest. Whatever goes wrong here, such as a full disk, costs only time.
 */
export function openPictureStore(folder: string, mostBytes: number): PictureStore {
  let bytesUntilTidying = 0; // nobody knows yet what is there
  let isTidying = false;
  const fileOf = (url: string) => join(folder, answerKey(url));

  return {
    async find(url) {
      try {
        const file = fileOf(url);
        const content = await readFile(file);
        const endOfHead = content.indexOf('\n');
        const { length, ...head } = JSON.parse(content.toString('utf8', 0, endOfHead));
        const bytes = content.subarray(endOfHead + 1);
        if (bytes.length !== length) return undefined; // the machine went off before all of it was on the disk
        const now = new Date();
        utimes(file, now, now).catch(() => {}); // it only goes earlier then
        return { ...head, bytes };
      } catch {
        return undefined;
      }
    },
    async keep(url, { bytes, ...head }) {
      const file = fileOf(url);
      const newFile = `${file}.new`;
      try {
        await mkdir(folder, { recursive: true, mode: 0o700 });
        await writeFile(newFile, [`${JSON.stringify({ ...head, length: bytes.length })}\n`, bytes], { mode: 0o600 });
        await rename(newFile, file);
        bytesUntilTidying -= bytes.length;
        if (bytesUntilTidying < 0 && !isTidying) void tidy();
      } catch {
        await rm(newFile, { force: true }).catch(() => {});
      }
    },
  };

  async function tidy(): Promise<void> {
    isTidying = true;
    try {
      const files = [];
      for (const name of await readdir(folder)) {
        const file = join(folder, name);
        const { size, mtimeMs } = await stat(file);
        files.push({ file, size, mtimeMs });
      }
      files.sort((a, b) => b.mtimeMs - a.mtimeMs);
      let bytes = 0;
      for (const { file, size } of files) {
        if (bytes + size > mostBytes * 0.9) await rm(file, { force: true });
        else bytes += size;
      }
      bytesUntilTidying = mostBytes - bytes;
    } catch {
      // A file may go meanwhile. The next picture brings the next try.
    } finally {
      isTidying = false;
    }
  }
}
