import { atom } from 'jotai';

/** The blur hash of the picture behind the page. */
export const pageBackdropAtom = atom<string>();
