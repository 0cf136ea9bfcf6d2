import { atom, type createStore } from 'jotai';
import type { PageStack } from '../../ui/common/PageStack';
import { admit, hasHomeBelow, type Session } from './routes';

export interface PageEntry {
  id: number;
  location: string;
}
/** The open pages, the visible one last. The others stay as the user left them. */
export const pageEntriesAtom = atom<readonly PageEntry[]>([]);

/** Thirty hidden pages cost about 80 MB. Beyond this many, Back leaves out the oldest between the first and the rest. */
const MOST_PAGES = 50;

export function createPageStack(store: ReturnType<typeof createStore>, readSession: () => Session): PageStack {
  let lastId = 0;
  const entryOf = (location: string): PageEntry => ({ id: ++lastId, location });
  const show = (entries: readonly PageEntry[]) => store.set(pageEntriesAtom, entries);

  return {
    /** Puts a page on top; Back returns to the one that is open now. */
    push(location: string) {
      const [first, ...rest] = [...store.get(pageEntriesAtom), entryOf(admit(location, readSession()))];
      show([first!, ...rest.slice(1 - MOST_PAGES)]);
    },
    /** Replaces all pages. One that is open already at its place stays as it is. */
    go(location: string) {
      const target = admit(location, readSession());
      const open = store.get(pageEntriesAtom);
      const wanted = hasHomeBelow(target) ? ['/', target] : [target];
      show(wanted.map((place, i) => (open[i]?.location === place ? open[i] : entryOf(place))));
    },
    /** False on the first page, which has nothing below it. */
    back(): boolean {
      const open = store.get(pageEntriesAtom);
      if (open.length < 2) return false;
      show(open.slice(0, -1));
      return true;
    },
  };
}
