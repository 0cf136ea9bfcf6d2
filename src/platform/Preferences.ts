export type PreferenceValue = boolean | number | string;

/** The user's small settings on this device, by key. */
export interface PreferenceCalls {
  /** All that is stored. The page asks once, at its start. */
  loadPreferences(): Promise<Record<string, PreferenceValue>>;
  /** Without a value the key is removed. */
  storePreference(key: string, value?: PreferenceValue): Promise<void>;
}
