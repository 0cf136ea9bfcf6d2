import { existsSync, readFileSync } from 'node:fs';
import { setTimeout } from 'node:timers/promises';

const LONGEST_WAIT_MS = 60_000;

/** Waits until the file is there, and has been written. */
export async function readWhenThere(file: string): Promise<string> {
  const lastTry = Date.now() + LONGEST_WAIT_MS;
  for (;;) {
    const text = existsSync(file) && readFileSync(file, 'utf8').trim();
    if (text) return text;
    if (Date.now() > lastTry) throw new Error(`There is no ${file}`);
    await setTimeout(10);
  }
}
