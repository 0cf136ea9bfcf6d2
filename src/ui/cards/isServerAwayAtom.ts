import { atom } from 'jotai';

/** Whether that is why nothing comes. */
export const isServerAwayAtom = atom(false);

/** The server knows the user, but answers nothing for them now, such as outside the hours that a child has there. */
export const isKeptOutAtom = atom(false);

/** How many failed lists the page shows: what they tell needn't be told again. */
export const failedListsAtom = atom(0);
