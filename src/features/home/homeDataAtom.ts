import { atom } from 'jotai';
import { store } from '../../core/host';
import { preferencesAtom } from '../../core/Preferences';
import { accountAtom } from '../../session/accountAtom';
import { renewLibraries } from '../../session/libraries';
import { createHomeData } from './createHomeData';

/** Made anew for each server and user. */
export const homeDataAtom = atom(get => {
  const [account, preferences] = [get(accountAtom), get(preferencesAtom)];
  if (!account || preferences instanceof Promise) return undefined;
  return createHomeData(account, preferences);
});

/** Ends when the page shows what is new. */
export async function renewHome(): Promise<void> {
  await Promise.all([renewLibraries(), store.get(homeDataAtom)?.renew()]);
}
