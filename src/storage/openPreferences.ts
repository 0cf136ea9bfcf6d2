import { existsSync, readFileSync, renameSync } from 'node:fs';
import { join } from 'node:path';
import type { PreferenceValue } from '../platform/Preferences';
import { StorageTrouble } from './StorageTrouble';
import { writeFileSafely } from './writeFileSafely';

export interface Preferences {
  /** What the user should know: the stored preferences could not be read, and these are new ones. */
  trouble?: StorageTrouble;
  all(): Record<string, PreferenceValue>;
  /** Without a value the key is removed. What was stored is stored for good, or a `StorageTrouble` is thrown. */
  store(key: string, value?: PreferenceValue): void;
}

export function openPreferences(folder: string): Preferences {
  const file = join(folder, 'preferences.json');
  let { values, trouble } = read(file);
  return {
    trouble,
    all: () => values,
    store(key, value) {
      const { [key]: _old, ...others } = values;
      const changed = value === undefined ? others : { ...others, [key]: value };
      writeFileSafely(file, JSON.stringify(changed, null, 2));
      values = changed;
    },
  };
}

function read(file: string): { values: Record<string, PreferenceValue>; trouble?: StorageTrouble } {
  if (!existsSync(file)) return { values: {} };
  try {
    const values = JSON.parse(readFileSync(file, 'utf8'));
    if (values?.constructor !== Object) throw new TypeError('Not an object');
    return { values };
  } catch (cause) {
    const keptFile = file.replace('.json', `.damaged-${Date.now()}.json`);
    renameSync(file, keptFile);
    return { values: {}, trouble: new StorageTrouble('damaged', keptFile, cause) };
  }
}
