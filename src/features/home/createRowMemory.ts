import type { Preferences } from '../../core/Preferences';

/** What most people never have. */
const RARELY_FILLED = ['resumeaudio', 'genres'];

/** Knows which rows were empty the last time, so that only the others keep a place free while they load. */
export function createRowMemory(preferences: Pick<Preferences, 'read' | 'store'>, userId: string) {
  const preference = `homeRows_${userId}`; // such as "resume -upnext": the second one is empty
  const words = String(preferences.read(preference) ?? '').split(' ');
  const known = new Map(words.filter(Boolean).map(word => [word.replace(/^-/, ''), !word.startsWith('-')]));
  return {
    isKnown: (key: string) => known.has(key),
    isExpected: (key: string) => known.get(key) ?? !RARELY_FILLED.includes(key),
    learn(key: string, hasItems: boolean): void {
      if (known.get(key) === hasItems) return;
      known.set(key, hasItems);
      const next = [...known].map(([key, hasItems]) => (hasItems ? key : `-${key}`)).join(' ');
      preferences.store(preference, next).catch(() => {}); // the host tells of a full disk
    },
  };
}
