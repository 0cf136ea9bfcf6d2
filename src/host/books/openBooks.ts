import { createHash } from 'node:crypto';
import { access, readdir, rm, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { BookCalls, BookFile, BookSource } from '../../platform/Books';
import type { DownloadCalls } from '../../platform/Downloads';
import type { AskServer } from '../http/ServerAnswer';
import { BookFailure } from './BookFailure';
import { fetchBook, forgetOutdated } from './fetchBook';
import { keepBookPlaces } from './keepBookPlaces';
import type { Archive } from './openArchive';
import { type OpenedBook, openBookFile } from './openBookFile';

/** A page that reloads leaves its book without a word. */
const MOST_OPEN = 8;
const NEWS_EVERY_MS = 100;
/** None that leads out of the folder, which no address could name. */
const PICTURE = /^(?!__MACOSX\/|(.*\/)?\.\.\/).*\.(avif|bmp|gif|jpe?g|png|webp)$/i;

interface Surroundings {
  /** What was read stays there for the next time. */
  folder: string;
  placeFolder: string;
  ask: AskServer;
  downloads: Pick<DownloadCalls, 'findDownload'>;
  tellProgress(key: string, progress: number): void;
}

interface OpenBook {
  source: BookSource;
  leaving: AbortController;
  /** Once it is here. */
  archive?: Archive;
}

/** The books that are open, by the keys that the page has given them. */
export function openBooks({ folder, placeFolder, ask, downloads, tellProgress }: Surroundings) {
  const books = new Map<string, OpenBook>();
  const places = keepBookPlaces(placeFolder);

  const calls: BookCalls = {
    async openBook(key, source) {
      const book: OpenBook = { source, leaving: new AbortController() };
      const { signal } = book.leaving;
      books.set(key, book);
      const [oldest] = books.keys();
      if (books.size > MOST_OPEN) await calls.closeBook(oldest!);
      try {
        const opened = await open(key, source, signal);
        const files = listFiles(opened);
        if (signal.aborted || files.length === 0) await opened.archive.close();
        signal.throwIfAborted();
        if (files.length === 0) throw new BookFailure('empty');
        book.archive = opened.archive;
        return { kind: opened.kind, files, place: await places.find(source) };
      } catch (error) {
        books.delete(key);
        throw error;
      }
    },
    async keepBookPlace(key, place) {
      const book = books.get(key);
      if (book) await places.keep(book.source, place);
    },
    async closeBook(key) {
      const book = books.get(key);
      books.delete(key);
      book?.leaving.abort();
      await book?.archive?.close();
    },
    async measureBooks() {
      const names = await readdir(folder).catch(() => []); // none was read yet
      // One may go meanwhile: the file of a book that is just done gets another name.
      const sizes = names.map(name =>
        stat(join(folder, name)).then(
          ({ size }) => size,
          () => 0,
        ),
      );
      return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0);
    },
    forgetBooks: () => rm(folder, { recursive: true, force: true }),
  };
  return { calls, find: (key: string) => books.get(key)?.archive };

  async function open(key: string, { itemId, url, headers }: BookSource, signal: AbortSignal): Promise<OpenedBook> {
    const downloaded = await downloads.findDownload(itemId);
    if (downloaded) return openBookFile(fileURLToPath(downloaded));
    if (!url) throw new BookFailure('missing');
    const path = join(folder, createHash('sha256').update(url).digest('hex'));
    const request = { url, headers, ask, signal };
    const wasThere = await isThere(path);
    if (!wasThere)
      await fetchBook(path, key, { ...request, tellProgress: limitNews(progress => tellProgress(key, progress)) });
    const opened = await openBookFile(path).catch(async error => {
      await rm(path, { force: true }); // the next try fetches it anew
      throw error;
    });
    // Nobody waits for the answer, so another edition comes with the next opening.
    if (wasThere) forgetOutdated(path, request).catch(() => {});
    return opened;
  }
}

function listFiles({ kind, archive }: OpenedBook): BookFile[] {
  const files = [...archive.bytesByName].map(([name, bytes]) => ({ name, bytes }));
  if (kind !== 'comic') return files;
  const { compare } = new Intl.Collator('en', { numeric: true });
  return files.filter(({ name }) => PICTURE.test(name)).sort((one, other) => compare(one.name, other.name));
}

function limitNews(tell: (progress: number) => void): (progress: number) => void {
  let toldAtMs = 0;
  return progress => {
    if (Date.now() - toldAtMs < NEWS_EVERY_MS) return;
    toldAtMs = Date.now();
    tell(progress);
  };
}

const isThere = (path: string): Promise<boolean> =>
  access(path).then(
    () => true,
    () => false,
  );
