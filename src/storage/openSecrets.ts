import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Keeps texts so that a copy of the data folder's database gives nothing away. */
export interface Secrets {
  encrypt(text: string): Promise<string>;
  /** Nothing for a text that another key has encrypted, or that somebody has changed. */
  decrypt(encrypted: string): Promise<string | undefined>;
}

const CIPHER = 'aes-256-gcm';
const IV_BYTES = 12;
const TAG_BYTES = 16;

export function openSecrets(folder: string): Secrets {
  let key: Buffer | undefined;
  const getKey = () => {
    key ??= keyFromFile(join(folder, 'secrets.key'));
    return key;
  };
  return {
    async encrypt(text) {
      const iv = randomBytes(IV_BYTES);
      const cipher = createCipheriv(CIPHER, getKey(), iv);
      const encrypted = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]);
      return Buffer.concat([iv, cipher.getAuthTag(), encrypted]).toString('base64');
    },
    async decrypt(encrypted) {
      try {
        const bytes = Buffer.from(encrypted, 'base64');
        const decipher = createDecipheriv(CIPHER, getKey(), bytes.subarray(0, IV_BYTES), { authTagLength: TAG_BYTES });
        decipher.setAuthTag(bytes.subarray(IV_BYTES, IV_BYTES + TAG_BYTES));
        return decipher.update(bytes.subarray(IV_BYTES + TAG_BYTES), undefined, 'utf8') + decipher.final('utf8');
      } catch {
        return undefined;
      }
    },
  };
}

function keyFromFile(file: string): Buffer {
  try {
    writeFileSync(file, randomBytes(32), { flag: 'wx', mode: 0o600 });
  } catch {
    // It exists from an earlier start.
  }
  return readFileSync(file);
}
