import { atom, createStore, useAtomValue } from 'jotai';

const store = createStore();
const announcementAtom = atom('');
const HEARD_AFTER_MS = 3000;

/** Has a screen reader say it, whatever lies over the page. */
export const announce = (text: string) => store.set(announcementAtom, text);

/** For what can be read elsewhere: it goes then. Else later dialogs would begin with it, and it couldn't be said again. */
export function announceOnce(text: string): void {
  announce(text);
  setTimeout(() => store.get(announcementAtom) === text && announce(''), HEARD_AFTER_MS);
}

export const useAnnouncement = () => useAtomValue(announcementAtom, { store });
