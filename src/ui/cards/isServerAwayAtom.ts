import { atom } from 'jotai';

/** Whether that is why nothing comes. */
export const isServerAwayAtom = atom(false);
