import { createHash } from 'node:crypto';
import { mkdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { BookPlace, BookSource } from '../../platform/Books';
import { writeFileSafely } from '../../storage/writeFileSafely';

type Reader = Pick<BookSource, 'itemId' | 'userId'>;

/** Where each user has left each book, in small files of their own: a server knows it less exactly, or not at all. */
export function keepBookPlaces(folder: string) {
  const fileOf = ({ itemId, userId }: Reader) =>
    join(folder, `${createHash('sha256').update(`${userId} ${itemId}`).digest('hex')}.json`);

  return {
    async find(reader: Reader): Promise<BookPlace | undefined> {
      try {
        return JSON.parse(await readFile(fileOf(reader), 'utf8'));
      } catch {
        return undefined; // it was never read here, and the server may know
      }
    },
    async keep(reader: Reader, place: BookPlace): Promise<void> {
      await mkdir(folder, { recursive: true });
      writeFileSafely(fileOf(reader), JSON.stringify(place));
    },
  };
}
