import { atom } from 'jotai';
import { store } from '../../core/host';
import { onLibraryChanged, onReturn } from '../../session/userData';

/** Grows whenever a list of titles may have become old: the server has told so, or couldn't for a while. */
export const serverChangesAtom = atom(0);

for (const subscribe of [onLibraryChanged, onReturn]) subscribe(() => store.set(serverChangesAtom, count => count + 1));
