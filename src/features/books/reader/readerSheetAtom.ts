import { atom } from 'jotai';
import type { ReaderSheet } from './ReaderSheet';

/** What lies over the open book, if anything does. The bars open it, a selection, and a note that is tapped. */
export const readerSheetAtom = atom<ReaderSheet>();
