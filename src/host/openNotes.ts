import { appendFile, readFile, stat, writeFile } from 'node:fs/promises';
import { hideSecrets } from '../common/hideSecrets';
import { isSecretName } from '../common/isSecretName';

const MOST_BYTES = 1024 * 1024;

export interface Notes {
  add(kind: 'crash' | 'usage', note: object): Promise<void>;
}

/** A file with one note a line, without secrets. When it grows too long, the older half goes. */
export function openNotes(file: string): Notes {
  let lastWork = Promise.resolve();
  return {
    add(kind, note) {
      const line = JSON.stringify({ at: new Date(), kind, ...note }, hideSecretValue);
      // A note that can't be kept is lost: there is no better place to tell about it.
      lastWork = lastWork.then(() => write(line)).catch(() => {});
      return lastWork;
    },
  };

  async function write(line: string): Promise<void> {
    await appendFile(file, `${line}\n`, { mode: 0o600 });
    const { size } = await stat(file);
    if (size <= MOST_BYTES) return;
    const text = await readFile(file, 'utf8');
    await writeFile(file, text.slice(text.indexOf('\n', text.length / 2) + 1));
  }
}

function hideSecretValue(name: string, value: unknown): unknown {
  if (isSecretName(name)) return '***';
  return typeof value === 'string' ? hideSecrets(value) : value;
}
