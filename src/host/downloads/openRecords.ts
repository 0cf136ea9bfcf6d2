import { existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { readdir } from 'node:fs/promises';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { DownloadFile, DownloadPlace } from '../../platform/Downloads';
import { StorageTrouble } from '../../storage/StorageTrouble';
import { writeFileSafely } from '../../storage/writeFileSafely';
import { cleanFileName } from './cleanFileName';
import { makeFolder } from './makeFolder';
import type { ServerFile } from './readAnswer';

export interface DownloadRecord extends DownloadFile, ServerFile {
  startedAt: number;
  /** All who have started it, where they are several. `userId` is the last one, with whose sign-in it is fetched. */
  userIds?: readonly string[];
  isPaused?: boolean;
  isComplete?: boolean;
  /** One for each user. */
  places?: readonly DownloadPlace[];
}

const ITEM_ID = /^[\da-f]{32}$/;
const UNFINISHED = '.part';
/** A folder beside the file. No file is called so. */
const SUBTITLES = '.subtitles';
/** Far more than any item needs. All records are held in memory, and written anew with each change. */
const MOST_BYTES = 4 * 1024 ** 2;

/**
 * Each download is a folder with its file and, beside it, a record: "ITEM" and "ITEM.json". So the folder is whole in
 * itself, also on another machine.
 */
export function openRecords(folder: string) {
  const recordOf = (itemId: string) => join(folder, `${itemId}.json`);
  const subtitlesOf = (itemId: string, index: number) => join(folder, itemId, SUBTITLES, `${Number(index)}.txt`);
  const records = {
    folder,
    /** Where its file lies once it is whole, and until then. */
    pathsOf({ itemId, name }: DownloadFile) {
      if (!ITEM_ID.test(itemId)) throw new TypeError('No item has such an id');
      const file = join(folder, itemId, cleanFileName(name));
      return { folder: join(folder, itemId), file, unfinishedFile: file + UNFINISHED, url: pathToFileURL(file).href };
    },

    async readAll(): Promise<DownloadRecord[]> {
      const names = await readdir(folder).catch(error => {
        throw new StorageTrouble('noAccess', folder, error);
      });
      const ids = new Set(names.map(name => name.replace(/\.json$/, '')).filter(name => ITEM_ID.test(name)));
      const found = [...ids].flatMap(itemId => read(itemId) ?? recover(itemId) ?? []);
      return found.sort((one, other) => one.startedAt - other.startedAt);
    },
    write(record: DownloadRecord): void {
      const bytes = Buffer.from(JSON.stringify(record));
      if (bytes.length > MOST_BYTES) throw new RangeError('There is too much to keep of this item');
      writeFileSafely(recordOf(record.itemId), bytes);
    },
    async keepSubtitles(itemId: string, index: number, text: string): Promise<void> {
      for (const path of [join(folder, itemId), join(folder, itemId, SUBTITLES)]) await makeFolder(path);
      writeFileSafely(subtitlesOf(itemId, index), text);
    },
    readSubtitles(itemId: string, index: number): string | undefined {
      const file = subtitlesOf(itemId, index);
      return existsSync(file) ? readFileSync(file, 'utf8') : undefined;
    },
    delete(itemId: string): void {
      rmSync(join(folder, itemId), { recursive: true, force: true });
      rmSync(recordOf(itemId), { force: true });
    },
  };
  return records;

  function read(itemId: string): DownloadRecord | undefined {
    try {
      if (statSync(recordOf(itemId)).size > MOST_BYTES) return undefined;
      const record = JSON.parse(readFileSync(recordOf(itemId), 'utf8'));
      return typeof record.name === 'string' ? { ...record, itemId } : undefined; // others may write to the folder
    } catch {
      return undefined;
    }
  }

  /** A whole file can be played without its record. */
  function recover(itemId: string): DownloadRecord | undefined {
    try {
      const name = readdirSync(join(folder, itemId)).find(each => !each.endsWith(UNFINISHED) && each !== SUBTITLES);
      if (!name) return undefined;
      const { size: sizeBytes, mtimeMs: startedAt } = statSync(join(folder, itemId, name));
      return { itemId, name, userId: '', url: '', details: '', sizeBytes, startedAt, isComplete: true };
    } catch {
      return undefined;
    }
  }
}
