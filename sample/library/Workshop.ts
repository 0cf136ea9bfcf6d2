import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readdir, readFile, rename, rm, stat, writeFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { setTimeout } from 'node:timers/promises';

const KEY = /^[0-9a-f]{12}$/;
const KEEP_UNUSED_FOR_MS = 7 * 24 * 60 * 60 * 1000;
/** Far longer than any step takes. After a crash of the machine, another program may have the process id. */
const CLAIM_HOLDS_FOR_MS = 10 * 60 * 1000;

/** Makes files and keeps them, so that only what has changed is made anew. */
export class Workshop {
  readonly #kept = new Map<string, Promise<string>>();

  constructor(readonly folder: string) {}

  /**
   * Answers the file's path once it is whole. `madeFrom` is all that its content depends on.
   * Several processes can share a folder; they share the work too.
   */
  keep(name: string, madeFrom: unknown, make: (path: string) => Promise<unknown>): Promise<string> {
    const recipe = JSON.stringify([name, madeFrom]).replaceAll(this.folder, '');
    const key = createHash('sha256').update(recipe).digest('hex').slice(0, 12);
    const kept = this.#kept.get(key) ?? makeOnce(join(this.folder, key), name, make);
    this.#kept.set(key, kept);
    return kept;
  }

  /** A copy that lives on when the source checkout moves or changes. */
  async copy(source: string): Promise<string> {
    const content = await readFile(source);
    const hash = createHash('sha256').update(content).digest('hex');
    return this.keep(basename(source), hash, copy => writeFile(copy, content));
  }

  /** Deletes what earlier versions of the library were made of, and nothing that others may have put here. */
  async tidy(): Promise<void> {
    for (const key of await readdir(this.folder)) {
      const path = join(this.folder, key);
      if (KEY.test(key) && !this.#kept.has(key) && Date.now() - (await stat(path)).mtimeMs > KEEP_UNUSED_FOR_MS) {
        await rm(path, { recursive: true });
      }
    }
  }
}

async function makeOnce(folder: string, name: string, make: (path: string) => Promise<unknown>): Promise<string> {
  const path = join(folder, name);
  if (existsSync(path)) return path;
  await mkdir(folder, { recursive: true });
  const claim = join(folder, 'maker');
  while (!(await takeClaim(claim))) await setTimeout(100);
  try {
    if (existsSync(path)) return path;
    const unfinished = join(folder, `unfinished ${name}`);
    await make(unfinished);
    await rename(unfinished, path);
    return path;
  } finally {
    await rm(claim, { force: true });
  }
}

/** A claim holds until its process ends. */
async function takeClaim(path: string): Promise<boolean> {
  try {
    await writeFile(path, String(process.pid), { flag: 'wx' });
    return true;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
  }
  const owner = Number(await readFile(path, 'utf8').catch(() => ''));
  const takenAt = (await stat(path).catch(() => undefined))?.mtimeMs ?? Date.now();
  if ((owner && !isRunning(owner)) || Date.now() - takenAt > CLAIM_HOLDS_FOR_MS) await rm(path, { force: true });
  return false;
}

function isRunning(processId: number): boolean {
  try {
    process.kill(processId, 0);
    return true;
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}
