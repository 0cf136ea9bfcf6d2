import { createStore } from 'jotai';
import { expect, it } from 'vitest';
import { clientSettingsAtom, followPreferences } from './clientSettings';
import { Preferences, preferencesAtom } from './Preferences';

it('keeps the theme that was chosen last, however late the disk is and even when it is full', async () => {
  const waiting: ((isStored: boolean) => void)[] = [];
  const preferences = await Preferences.load({
    loadPreferences: async () => ({ theme: 'system' }),
    storePreference: () =>
      new Promise((resolve, reject) => waiting.push(isStored => (isStored ? resolve() : reject(new Error('Full'))))),
  });
  const store = createStore();
  store.set(preferencesAtom, preferences);
  followPreferences(store, preferences, { isTv: false, isXrHeadset: false });
  expect(store.get(clientSettingsAtom).themeMode).toBe('system');

  const choices = (['light', 'dark'] as const).map(themeMode => store.set(clientSettingsAtom, { themeMode }));
  await expect.poll(() => waiting.length).toBe(2);
  waiting[0]!(true);
  await choices[0];
  expect(store.get(clientSettingsAtom).themeMode).toBe('dark');
  waiting[1]!(false);
  await choices[1];

  const switching = store.set(clientSettingsAtom, { enableBackdrop: false });
  await expect.poll(() => waiting.length).toBe(3);
  waiting[2]!(true);
  await switching;
  expect(store.get(clientSettingsAtom)).toMatchObject({ enableBackdrop: false, themeMode: 'dark' });
  await expect.poll(() => document.documentElement.dataset.theme).toBe('dark');

  const twice = [1, 2].map(() => store.set(clientSettingsAtom, { enableBackdrop: true }));
  await expect.poll(() => waiting.length).toBe(5);
  for (const answer of waiting.slice(3)) answer(true);
  await Promise.all(twice);
  expect(store.get(clientSettingsAtom).enableBackdrop).toBe(true);
});
