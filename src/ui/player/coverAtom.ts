import { atom } from 'jotai';

/** What lies over a player, in place of its controls: a panel beside what plays, or a dialog in its middle. */
export const coverAtom = atom<'beside' | 'middle'>();
