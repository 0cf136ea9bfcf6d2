import { atom, createStore, useAtomValue } from 'jotai';

const store = createStore();
const announcementAtom = atom('');

/** Has a screen reader say it, whatever lies over the page. */
export const announce = (text: string) => store.set(announcementAtom, text);

export const useAnnouncement = () => useAtomValue(announcementAtom, { store });
