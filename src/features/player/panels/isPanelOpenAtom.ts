import { atom } from 'jotai';

/** A panel lies beside what plays, whose controls make room for it. */
export const isPanelOpenAtom = atom(false);
