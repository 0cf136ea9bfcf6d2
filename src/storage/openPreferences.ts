import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { PreferenceValue } from '../platform/Preferences';
import { keepAside } from './keepAside';
import { StorageTrouble } from './StorageTrouble';
import { writeFileSafely } from './writeFileSafely';

export interface Preferences {
  /** What the user should know: the stored preferences could not be read, and now the usual ones hold. */
  trouble?: StorageTrouble;
  all(): Record<string, PreferenceValue>;
  /** Without a value the key is removed. Fails with a `StorageTrouble` when the disk does not take it. */
  store(key: string, value?: PreferenceValue | null): void;
}

export function openPreferences(folder: string): Preferences {
  const file = join(folder, 'preferences.json');
  let { values, trouble } = readPreferences(file);
  return {
    trouble,
    all: () => values,
    store(key, value) {
      if (value === values[key]) return;
      const { [key]: _old, ...others } = values;
      const changed = value == null ? others : { ...others, [key]: value };
      writeFileSafely(file, JSON.stringify(changed, null, 2));
      values = changed;
    },
  };
}

function readPreferences(file: string): { values: Record<string, PreferenceValue>; trouble?: StorageTrouble } {
  if (!existsSync(file)) return { values: {} };
  try {
    const values = JSON.parse(readFileSync(file, 'utf8'));
    if (typeof values !== 'object' || values === null || Array.isArray(values)) throw new TypeError('No preferences');
    return { values };
  } catch (cause) {
    return { values: {}, trouble: makeRoom(file, cause) };
  }
}

function makeRoom(file: string, cause: unknown): StorageTrouble {
  try {
    return new StorageTrouble('keptAside', keepAside(file), cause);
  } catch (error) {
    return new StorageTrouble('noAccess', file, error);
  }
}
