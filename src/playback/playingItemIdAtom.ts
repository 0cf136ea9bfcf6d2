import { atom } from 'jotai';

/** Told by the player: what is heard or seen now. */
export const playingItemIdAtom = atom<string | undefined>(undefined);
