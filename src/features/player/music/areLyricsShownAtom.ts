import { atom } from 'jotai';

/** Whether the large music player shows what is sung. */
export const areLyricsShownAtom = atom(false);
