import { atom } from 'jotai';
import { backendAtom } from '../backendAtom';
import { traktAtom } from './traktAtom';

/** The backend, which hears who asks where a Trakt account is linked. Absent: this app has none. */
export const knownBackendAtom = atom(get => get(traktAtom)?.client ?? get(backendAtom));
