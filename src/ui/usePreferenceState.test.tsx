import { createStore, Provider } from 'jotai';
import type { ReactNode } from 'react';
import { expect, it } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { Preferences, preferencesAtom } from '../core/Preferences';
import type { PreferenceValue } from '../platform/Preferences';
import { usePreferenceState } from './usePreferenceState';

it('reads what is stored, and follows what the host has taken', async () => {
  const host = createHost({ 'homeTourSeen1.8.3': true });
  const tour = await renderPreference('homeTourSeen', '1.8.3', host);
  expect(tour.value()).toBe(true);

  await tour.set(undefined);
  expect(tour.value()).toBe(false);
  expect(host.stored).toEqual({});

  await tour.set(2);
  expect(tour.value()).toBe(2);
  expect(host.stored).toEqual({ 'homeTourSeen1.8.3': 2 });

  host.isDiskFull = true;
  await expect(tour.set(3)).rejects.toThrow('full');
  expect(tour.value()).toBe(2);
});

async function renderPreference(key: string, suffix: string, host: ReturnType<typeof createHost>) {
  const store = createStore();
  store.set(preferencesAtom, await Preferences.load(host));
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result, act } = await renderHook(() => usePreferenceState<PreferenceValue>(key, suffix), { wrapper });
  return {
    value: () => result.current[0],
    set: (value?: PreferenceValue) => act(() => result.current[1](value)),
  };
}

function createHost(stored: Record<string, PreferenceValue>) {
  return {
    stored,
    isDiskFull: false,
    loadPreferences: async () => ({ ...stored }),
    async storePreference(key: string, value?: PreferenceValue) {
      if (this.isDiskFull) throw new Error('The disk is full');
      if (value === undefined) delete stored[key];
      else stored[key] = value;
    },
  };
}
