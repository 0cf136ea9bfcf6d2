import { atom } from 'jotai';
import { hasLyricsAtom } from './lyrics/hasLyricsAtom';

const areWantedAtom = atom(false);

/** Whether the large music player shows what is sung. A song of which nobody knows that keeps its cover. */
export const areLyricsShownAtom = atom(
  get => get(areWantedAtom) && get(hasLyricsAtom),
  (_get, set, areWanted: boolean) => set(areWantedAtom, areWanted),
);
