import { open } from 'node:fs/promises';
import type { BookContent } from '../../platform/Books';
import { BookFailure } from './BookFailure';
import { type Archive, openArchive } from './openArchive';
import { openPdf } from './openPdf';
import { openRar } from './openRar';

export interface OpenedBook {
  kind: BookContent['kind'];
  archive: Archive;
}

/** What comes out of one file of a book. The largest pages of comics have a tenth of it. */
const MOST_BYTES_OF_FILE = 200_000_000;
/** A PDF may begin with something else. */
const HEAD_BYTES = 1024;

/** Goes by what the file holds: its name may say anything. */
export async function openBookFile(path: string): Promise<OpenedBook> {
  const head = await readHead(path);
  try {
    if (head.includes('%PDF-')) return { kind: 'pdf', archive: await openPdf(path, MOST_BYTES_OF_FILE) };
    if (head.startsWith('Rar!')) return { kind: 'comic', archive: await openRar(path, MOST_BYTES_OF_FILE) };
    if (!head.startsWith('PK')) throw new BookFailure('unsupported');
    const archive = await openArchive(path, MOST_BYTES_OF_FILE);
    return { kind: archive.bytesByName.has('META-INF/container.xml') ? 'epub' : 'comic', archive };
  } catch (error) {
    throw error instanceof BookFailure ? error : new BookFailure('broken', error);
  }
}

async function readHead(path: string): Promise<string> {
  const file = await open(path);
  try {
    const { buffer, bytesRead } = await file.read(Buffer.alloc(HEAD_BYTES), 0, HEAD_BYTES, 0);
    return buffer.toString('latin1', 0, bytesRead);
  } finally {
    await file.close();
  }
}
