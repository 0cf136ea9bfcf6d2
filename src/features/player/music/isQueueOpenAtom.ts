import { atom } from 'jotai';

/** Whether the queue lies over the large music player, where it has no place of its own. */
export const isQueueOpenAtom = atom(false);
