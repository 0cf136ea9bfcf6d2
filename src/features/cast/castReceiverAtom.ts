import { atom } from 'jotai';
import type { Receiver } from '../../platform/Receivers';

/** What films and songs play on, until the user comes back to this machine. */
export const castReceiverAtom = atom<Receiver>();
