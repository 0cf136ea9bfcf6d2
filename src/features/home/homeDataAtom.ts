import { atom } from 'jotai';
import { store } from '../../core/host';
import { preferencesAtom } from '../../core/Preferences';
import { mediaServerAtom, renewLibraries } from '../../session/accounts';
import { currentUserAtom } from '../../session/session';
import { onLibraryChanged, onReturn, onUserDataChanged } from '../../session/userData';
import { createHomeData } from './createHomeData';
import { createRowMemory } from './createRowMemory';

const userIdAtom = atom(get => get(currentUserAtom)?.id);

/** Made anew for each server and user. */
export const homeDataAtom = atom(get => {
  const [server, userId, preferences] = [get(mediaServerAtom), get(userIdAtom), get(preferencesAtom)];
  if (!server || !userId || preferences instanceof Promise) return undefined;
  return createHomeData(server, userId, createRowMemory(preferences, userId));
});

/** Ends when the page shows what is new. */
export async function renewHome(): Promise<void> {
  await Promise.all([renewLibraries(), store.get(homeDataAtom)?.renewAll()]);
}

onUserDataChanged(() => store.get(homeDataAtom)?.renewProgress());
for (const subscribe of [onLibraryChanged, onReturn]) subscribe(() => void renewHome());
