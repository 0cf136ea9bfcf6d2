import { atom } from 'jotai';
import { backendAtom } from '../../../session/backendAtom';
import { traktAtom } from '../../../session/trakt/traktAtom';

/** Asks for the lists, as the Trakt user where an account is linked. Absent: this app has no backend. */
export const listClientAtom = atom(get => get(traktAtom)?.client ?? get(backendAtom));
