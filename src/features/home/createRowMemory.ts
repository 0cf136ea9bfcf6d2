import type { Preferences } from '../../core/Preferences';

/** What most people never have. */
const RARELY_FILLED = 'resumeaudio genres';

/** Knows which rows were empty the last time, so that only the others keep a place free while they load. */
export function createRowMemory(preferences: Pick<Preferences, 'read' | 'store'>, userId: string) {
  const preference = `emptyHomeRows_${userId}`;
  const empty = new Set(String(preferences.read(preference) ?? RARELY_FILLED).split(' '));
  return {
    isExpected: (key: string) => !empty.has(key),
    learn(key: string, hasItems: boolean): void {
      if (hasItems !== empty.has(key)) return;
      if (hasItems) empty.delete(key);
      else empty.add(key);
      preferences.store(preference, [...empty].join(' ')).catch(() => {}); // the host tells of a full disk
    },
  };
}
