import { useAtomValue } from 'jotai';
import { useCallback, useSyncExternalStore } from 'react';
import { preferencesAtom } from '../core/Preferences';
import type { PreferenceValue } from '../platform/Preferences';

/**
 * A preference as a view's own state: false while nothing is stored, and again after it was set to nothing. The suffix
 * ties it to something that changes, such as the app's version.
 */
export function usePreferenceState<Value extends PreferenceValue = boolean>(key: string, suffix = '') {
  const preferences = useAtomValue(preferencesAtom);
  const fullKey = key + suffix;
  const value = useSyncExternalStore(preferences.onChange, () => preferences.read(fullKey) ?? false);
  const store = useCallback((value?: Value) => preferences.store(fullKey, value), [preferences, fullKey]);
  return [value as Value | false, store] as const;
}
