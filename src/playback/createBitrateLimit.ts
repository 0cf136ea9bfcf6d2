import type { Preferences } from '../core/Preferences';

const KEY = 'settingsVideoMaxStreamingBitrate';

/** In bits per second, until the player is closed. */
export function createBitrateLimit(readPreferences: () => Pick<Preferences, 'read' | 'store'>) {
  /** Of a film that has a window of its own. */
  let own: { readonly limit?: number } | undefined;
  const readShared = () => readPreferences().read(KEY) as number | undefined;

  return {
    read: (): number | undefined => (own ? own.limit : readShared()),
    async store(limit: number | undefined): Promise<void> {
      if (own) own = { limit };
      else await readPreferences().store(KEY, limit);
    },
    /** From now on this window has its own: the main one may start anew, or play another film. */
    keep(): void {
      own = { limit: readShared() };
    },
  };
}
