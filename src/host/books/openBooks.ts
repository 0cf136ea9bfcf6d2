import { createHash } from 'node:crypto';
import { mkdir, readdir, rename, rm, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { BookCalls, BookFile, BookSource } from '../../platform/Books';
import type { DownloadCalls } from '../../platform/Downloads';
import { explainFailure } from '../downloads/DownloadFailure';
import { fetchFile } from '../downloads/fetchFile';
import type { AskServer } from '../http/ServerAnswer';
import type { Archive } from './openArchive';
import { type OpenedBook, openBookFile } from './openBookFile';

interface Surroundings {
  /** What was read once is kept there. */
  folder: string;
  ask: AskServer;
  downloads: Pick<DownloadCalls, 'findDownload'>;
}

interface OpenBook {
  leaving: AbortController;
  /** Once it is here. */
  archive?: Archive;
}

/** The books that are open, by the keys that the page has given them. */
export function openBooks({ folder, ask, downloads }: Surroundings) {
  const open = new Map<string, OpenBook>();

  const calls: BookCalls = {
    async openBook(key, source) {
      const book: OpenBook = { leaving: new AbortController() };
      const { signal } = book.leaving;
      open.set(key, book);
      try {
        const opened = await openBookFile(await findFile(source, signal));
        if (signal.aborted) await opened.archive.close();
        signal.throwIfAborted();
        book.archive = opened.archive;
        return { kind: opened.kind, files: listFiles(opened) };
      } catch (error) {
        open.delete(key);
        throw error;
      }
    },
    async closeBook(key) {
      const book = open.get(key);
      open.delete(key);
      book?.leaving.abort();
      await book?.archive?.close();
    },
    async measureBooks() {
      const names = await readdir(folder).catch(() => []); // none was read yet
      const sizes = await Promise.all(names.map(name => stat(join(folder, name)).then(({ size }) => size)));
      return sizes.reduce((sum, size) => sum + size, 0);
    },
    forgetBooks: () => rm(folder, { recursive: true, force: true }),
  };
  return { calls, find: (key: string) => open.get(key)?.archive };

  async function findFile(source: BookSource, signal: AbortSignal): Promise<string> {
    const downloaded = await downloads.findDownload(source.itemId);
    if (downloaded) return fileURLToPath(downloaded);
    const path = join(folder, createHash('sha256').update(source.url).digest('hex'));
    return (await isThere(path)) ? path : fetchBook(source, path, signal);
  }

  async function fetchBook({ url, headers }: BookSource, path: string, signal: AbortSignal): Promise<string> {
    const unfinished = `${path}.part`;
    await mkdir(folder, { recursive: true });
    await fetchFile({
      ...{ url, headers, ask, signal },
      path: unfinished,
      begun: {},
      onFound() {},
      onReceived() {},
      async checkRoom() {},
    }).catch(error => {
      throw explainFailure(error);
    });
    await rename(unfinished, path);
    return path;
  }
}

function listFiles({ kind, archive }: OpenedBook): BookFile[] {
  const files = [...archive.bytesByName].map(([name, bytes]) => ({ name, bytes }));
  if (kind !== 'comic') return files;
  const { compare } = new Intl.Collator('en', { numeric: true });
  return files.filter(({ name }) => PICTURE.test(name)).sort((one, other) => compare(one.name, other.name));
}

const PICTURE = /^(?!__MACOSX\/).*\.(jpe?g|png|gif|webp|avif|bmp)$/i;

const isThere = (path: string): Promise<boolean> =>
  stat(path).then(
    () => true,
    () => false,
  );
