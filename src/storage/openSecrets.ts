import { randomBytes } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { askKeyRing } from './askKeyRing';
import { decrypt, encrypt, KEY_BYTES } from './cipher';
import { explainError } from './StorageTrouble';
import { writeFileSafely } from './writeFileSafely';

/** Makes texts unreadable for whoever gets hold of the database alone. */
export interface Secrets {
  encrypt(text: string): Promise<string>;
  /** Nothing when the key is gone or the text was changed. */
  decrypt(encrypted: string): Promise<string | undefined>;
}

/**
 * The key is in the system's key ring, which is asked at the first use. Where none answers, a key file takes its place
 * for good, as a key ring that comes and goes would sign the user out each time. Each text tells where its key is.
 */
export function openSecrets(folder: string, askRing = () => askKeyRing()): Secrets {
  const keyFile = join(folder, 'secrets.key');
  let ringKey: Promise<Buffer | undefined> | undefined;
  const getRingKey = () => {
    ringKey ??= askRing();
    return ringKey;
  };

  return {
    async encrypt(text) {
      const ringKey = existsSync(keyFile) ? undefined : await getRingKey();
      if (ringKey) return `ring:${encrypt(text, ringKey)}`;
      const key = readKey(keyFile) ?? makeKey(keyFile);
      return `file:${encrypt(text, key)}`;
    },
    async decrypt(encrypted) {
      const [place, content] = encrypted.split(':');
      try {
        const key = place === 'ring' ? await getRingKey() : readKey(keyFile);
        return key && decrypt(content!, key);
      } catch {
        return undefined;
      }
    },
  };
}

/** Nothing where there is none, or only a part of one. */
function readKey(file: string): Buffer | undefined {
  if (!existsSync(file)) return undefined;
  try {
    const key = readFileSync(file);
    return key.length === KEY_BYTES ? key : undefined;
  } catch (error) {
    throw explainError(error, file);
  }
}

function makeKey(file: string): Buffer {
  const key = randomBytes(KEY_BYTES);
  writeFileSafely(file, key);
  return key;
}
