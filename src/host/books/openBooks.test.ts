import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { statfs } from 'node:fs/promises';
import { createServer, type RequestListener } from 'node:http';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { pathToFileURL } from 'node:url';
import { expect, it, onTestFinished, vi } from 'vitest';
import { ODD_BOOKS } from '../../../sample/library/books/odd/oddBooks';
import { writeZip } from '../../../sample/library/books/writeZip';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { askServer } from '../http/askServer';
import { listenInTest } from '../http/listenInTest';
import { openBooks } from './openBooks';

vi.mock('node:fs/promises', { spy: true });

it('fetches a book once, and another edition the time after', async () => {
  const { books, open, server } = await start();
  const names = (await open('first')).files.map(({ name }) => name);
  expect(names).toContain('META-INF/container.xml');
  expect(String(await books.find('first')!.read('mimetype'))).toBe('application/epub+zip');
  const size = await books.calls.measureBooks();
  expect(size).toBe(server.book.length);

  server.book = await writeBook([{ name: 'Page 10.png' }, { name: 'Page 2.png' }, { name: 'notes.txt' }]);
  expect((await open('second')).kind).toBe('epub'); // nobody waits for the server
  await expect.poll(() => books.calls.measureBooks()).toBe(0);
  expect(await open('third')).toMatchObject({
    kind: 'comic',
    files: [{ name: 'Page 2.png' }, { name: 'Page 10.png' }],
  });
  await books.calls.forgetBooks();
  expect(await books.calls.measureBooks()).toBe(0);
  expect(await books.find('third')!.read('Page 2.png')).toBeTruthy(); // whoever reads goes on
});

it('reads a download without the server, and knows the place of each user', async () => {
  const { books, open, server, downloads } = await start();
  const file = join(makeTestFolder(), 'A book.epub');
  writeFileSync(file, server.book);
  downloads.book = pathToFileURL(file).href;
  server.isAway = true;
  await open('first');
  const place = { progress: 0.3, location: 'epubcfi(/2!/4/2,/1:0,/1:5)' };
  await books.calls.keepBookPlace('first', place);
  expect((await open('second')).place).toEqual(place);
  expect((await open('third', 'ben')).place).toBeUndefined();
});

it('says why a book does not open, and leaves nothing half of it behind', async () => {
  const { books, open, server } = await start();
  for (const [book, trouble] of [
    [server.book.subarray(0, 2000), 'broken'],
    [Buffer.from('{\\rtf1}'), 'unsupported'],
    [await writeBook([{ name: 'readme.txt' }]), 'empty'],
  ] as const) {
    server.book = book;
    await expect(open('key')).rejects.toMatchObject({ trouble });
    expect(books.find('key')).toBeUndefined();
  }
  await books.calls.forgetBooks();
  server.isAway = true;
  await expect(open('key')).rejects.toMatchObject({ trouble: 'missing' });

  server.isAway = false;
  server.sizeBytes = 1e15;
  await expect(open('key')).rejects.toThrow('full');
  server.sizeBytes = undefined;
  server.delayMs = 60_000;
  const opening = open('slow');
  await wait(100);
  await books.calls.closeBook('slow');
  await expect(opening).rejects.toThrow();
  expect(await books.calls.measureBooks()).toBe(0);
});

it('opens a small book also where the disk has little room, and no large one', async () => {
  const { open, server } = await start();
  vi.mocked(statfs).mockResolvedValue({ bavail: 100, bsize: 1024 ** 2 } as never);
  onTestFinished(() => void vi.mocked(statfs).mockReset());
  expect(await open('small')).toMatchObject({ kind: 'epub' });
  server.sizeBytes = 90 * 1024 ** 2;
  await expect(open('large', 'anna', 'large')).rejects.toThrow('full');
});

async function start() {
  const book = await writeBook(ODD_BOOKS['no contents']());
  const server = { book, sizeBytes: undefined as number | undefined, isAway: false, delayMs: 0 };
  const answer: RequestListener = async (_, response) => {
    if (server.isAway) return void response.writeHead(404).end();
    response.writeHead(200, { 'content-length': server.sizeBytes ?? server.book.length }).flushHeaders();
    await wait(server.delayMs, undefined, { ref: false });
    response.end(server.book);
  };
  const url = `http://127.0.0.1:${await listenInTest(createServer(answer))}/Items/book/Download`;
  const downloads: Record<string, string> = {};
  const folder = makeTestFolder();
  const books = openBooks({
    folder: join(folder, 'books'),
    placeFolder: join(folder, 'places'),
    ask: askServer,
    downloads: { findDownload: async itemId => downloads[itemId] },
    tellProgress() {},
  });
  const open = (key: string, userId = 'anna', edition = '') => {
    onTestFinished(() => books.calls.closeBook(key));
    return books.calls.openBook(key, { itemId: 'book', userId, url: `${url}?${edition}`, headers: {} });
  };
  return { books, open, server, downloads };
}

async function writeBook(files: { name: string; content?: string | Uint8Array }[]): Promise<Buffer> {
  const file = join(makeTestFolder(), 'book');
  await writeZip(
    file,
    files.map(({ name, content = name }) => ({ name, content })),
  );
  const book = readFileSync(file);
  rmSync(file);
  return book;
}
