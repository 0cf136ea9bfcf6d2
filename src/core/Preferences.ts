import { atom } from 'jotai';
import type { PreferenceCalls, PreferenceValue } from '../platform/Preferences';

/** The page's copy of the user's preferences: read at once, changed through the host. */
export class Preferences {
  #calls: PreferenceCalls;
  #values: Map<string, PreferenceValue>;
  #listeners = new Set<(isFromElsewhere: boolean) => void>();

  static async load(calls: PreferenceCalls): Promise<Preferences> {
    return new Preferences(calls, await calls.loadPreferences());
  }

  private constructor(calls: PreferenceCalls, values: Record<string, PreferenceValue>) {
    this.#calls = calls;
    this.#values = new Map(Object.entries(values));
  }

  read(key: string): PreferenceValue | undefined {
    return this.#values.get(key);
  }

  /** What is stored as JSON. A damaged text counts as none. */
  readJson(key: string): unknown {
    try {
      return JSON.parse(String(this.read(key)));
    } catch {
      return undefined;
    }
  }

  /** Without a value the key is removed. The copy changes once the host has stored it. */
  async store(key: string, value?: PreferenceValue): Promise<void> {
    await this.#calls.storePreference(key, value);
    this.#change(key, value, false);
  }

  /** Removes all that is stored for somebody: their id ends the key. */
  async forget(userId: string): Promise<void> {
    for (const key of [...this.#values.keys()]) if (key.endsWith(`_${userId}`)) await this.store(key);
  }

  /** Another window has stored it. */
  learn(key: string, value?: PreferenceValue): void {
    this.#change(key, value, true);
  }

  #change(key: string, value: PreferenceValue | undefined, isFromElsewhere: boolean): void {
    if (value === undefined) this.#values.delete(key);
    else this.#values.set(key, value);
    for (const tell of this.#listeners) tell(isFromElsewhere);
  }

  onChange = (listener: (isFromElsewhere: boolean) => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };
}

/** Filled at the start. Views that read it earlier wait for it. */
export const preferencesAtom = atom<Preferences | Promise<Preferences>>(new Promise<Preferences>(() => {}));
