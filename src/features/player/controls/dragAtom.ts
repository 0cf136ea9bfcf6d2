import { atom } from 'jotai';

/** Where a finger that moves along the picture is about to lead, in seconds. */
export const dragAtom = atom<{ from: number; to: number }>();
