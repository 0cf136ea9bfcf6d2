import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, open, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { createBirpc } from 'birpc';
import type { Archive } from './openArchive';

/** What the process for one archive can do. */
export interface Unpacker {
  /** With the bytes that each unpacks to. */
  listFiles(): [string, number][];
  /** Tells the name under which the file lies in the folder then. */
  unpack(name: string): string;
}

/** Pages that have been unpacked lie on the disk until the book is closed. */
const MOST_BYTES = 8_000_000_000;

/** Under this name the file can still be read when it has been removed meanwhile, as all kinds of books can. */
const INPUT = process.platform === 'win32' ? undefined : '/dev/stdin';

/** Reads a RAR file by a process that ends with the book. A file is unpacked when somebody asks for it. */
export async function openRar(path: string, mostBytesOfFile: number): Promise<Archive> {
  const folder = await mkdtemp(join(tmpdir(), 'quorvin-book-'));
  const file = await open(path);
  const unpacker = fork(fileURLToPath(new URL('./unpackRar.js', import.meta.url)), [INPUT ?? path, folder], {
    cwd: folder, // an archive may ask for copies of files that lie there
    serialization: 'advanced', // errors arrive as such
    stdio: [file.fd, 'ignore', 'ignore', 'ipc'],
  });
  await file.close();
  const calls = createBirpc<Unpacker>(
    {},
    { post: message => unpacker.send(message), on: hear => unpacker.on('message', hear), timeout: -1 },
  );
  const ended = once(unpacker, 'exit')
    .catch(() => {}) // it can't be started
    .finally(() => calls.$close(new Error('The RAR file can not be unpacked')));
  const close = async () => {
    if (unpacker.connected) unpacker.disconnect();
    await ended;
    await rm(folder, { recursive: true, force: true });
  };

  try {
    const bytesByName = new Map(await calls.listFiles());
    if (sum(bytesByName.values()) > MOST_BYTES) throw new Error('Too large to unpack');
    return {
      bytesByName,
      async read(name) {
        if (!(bytesByName.get(name)! <= mostBytesOfFile)) throw new Error(`No such file, or too large: ${name}`);
        return readFile(join(folder, await calls.unpack(name)));
      },
      close,
    };
  } catch (error) {
    await close();
    throw error;
  }
}

const sum = (numbers: Iterable<number>): number => [...numbers].reduce((total, number) => total + number, 0);
