import { expect, it } from 'vitest';
import { Preferences } from '../core/Preferences';
import { createBitrateLimit } from './createBitrateLimit';

const LIMIT = 420_000;

it('stays with a film that has a window of its own, though the main one starts anew', async () => {
  const calls = { loadPreferences: async () => ({}), storePreference: async () => {} };
  const preferences = await Preferences.load(calls);
  const [main, film] = [createBitrateLimit(() => preferences), createBitrateLimit(() => preferences)];
  await main.store(LIMIT);
  film.keep();
  await main.store(undefined);
  expect([main.read(), film.read()]).toEqual([undefined, LIMIT]);
  await main.store(2 * LIMIT); // for another film
  await film.store(undefined);
  expect([main.read(), film.read()]).toEqual([2 * LIMIT, undefined]);
});
