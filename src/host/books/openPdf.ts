import { open } from 'node:fs/promises';
import type { Archive } from './openArchive';

/** An archive of one file, which is read in parts: it may be far larger than what is looked at. */
export async function openPdf(path: string, mostBytesOfPart: number): Promise<Archive> {
  const file = await open(path);
  const { size } = await file.stat();
  const readPart = async (start: number, end: number): Promise<Buffer> => {
    const length = Math.min(end, size) - start;
    if (!(length <= mostBytesOfPart)) throw new Error('Too much at once');
    const { buffer, bytesRead } = await file.read(Buffer.alloc(length), 0, length, start);
    return buffer.subarray(0, bytesRead);
  };
  return {
    bytesByName: new Map([['book.pdf', size]]),
    read: () => readPart(0, size),
    readPart,
    close: () => file.close(),
  };
}
