import { atom } from 'jotai';

/** Whether that is why nothing comes. */
export const isServerAwayAtom = atom(false);

/** How many failed lists the page shows: what they tell needn't be told again. */
export const failedListsAtom = atom(0);
