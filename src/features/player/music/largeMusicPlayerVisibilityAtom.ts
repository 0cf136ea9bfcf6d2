import { atom } from 'jotai';

/** Whether the user wants to see the large music player in place of the small one. */
export const largeMusicPlayerVisibilityAtom = atom(false);
