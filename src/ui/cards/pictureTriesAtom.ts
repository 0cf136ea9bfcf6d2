import { atom } from 'jotai';

/** Counted up once a server is back: then pictures that couldn't be loaded are tried again. */
export const pictureTriesAtom = atom(0);
