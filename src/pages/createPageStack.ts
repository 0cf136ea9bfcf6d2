import { atom, type createStore } from 'jotai';
import type { PageStack } from '../ui/PageStack';
import { pageBackdropAtom } from '../ui/pageBackdropAtom';
import { type Admitted, admit, findRedirect } from './admit';
import type { Session } from './guards';
import { type Route, routes } from './routes';

export interface PageEntry extends Admitted {
  id: number;
}
/** The open pages, the visible one last. The others stay as the user left them. */
export const pageEntriesAtom = atom<readonly PageEntry[]>([]);

/** Thirty hidden pages cost about 80 MB. Beyond this many, the oldest between the first and the rest are left out. */
const MOST_PAGES = 50;
/** No item stands in the middle of these pages, so no picture of one lies behind them. */
const WITHOUT_BACKDROP = ['/settings', '/server', '/playback/', '/library/', '/search'];

export function createPageStack(store: ReturnType<typeof createStore>, readSession: () => Session): PageStack {
  let lastId = 0;
  const show = (entries: PageEntry[]) => store.set(pageEntriesAtom, entries);
  const isAllowed = (entry: PageEntry) => !findRedirect(entry.page, readSession());
  /** Whoever is signed in has their home behind a page for servers too, when a new sign-in has closed those below. */
  const isAtStart = () => !readSession().isSignedIn || pages.isAt(admit('/', readSession()).location);
  /** One that is open already at its place stays as it is. One that is to play does so once, as it opens. */
  const open = ({ location, page }: Admitted, present?: PageEntry): PageEntry => {
    const isToPlay = page?.name === 'item' && page.values.autoplay;
    const isOpen = present && isSamePlace(present.location, location) && !isToPlay;
    return { location: withoutMarks(location, ['autoplay']), page, id: isOpen ? present.id : ++lastId };
  };

  const pages: PageStack = {
    navigateToRoute(location, isTransparent = true) {
      const [path = '', search] = location.split('?');
      const query = new URLSearchParams(search);
      if (!query.has('transparent')) query.set('transparent', String(isTransparent));
      if (path === '/') pages.go(`${path}?${query}`);
      else pages.push(`${path}?${query}`);
      if (WITHOUT_BACKDROP.some(start => path.startsWith(start))) store.set(pageBackdropAtom, undefined);
    },
    push(location) {
      const target = admit(location, readSession());
      const below = store.get(pageEntriesAtom).filter(isAllowed); // a session that has ended takes its pages along
      const top = below.at(-1);
      if (top && isSamePlace(top.location, target.location)) below.pop();
      const [first, ...rest] = [...below, open(target, top)];
      show([first!, ...rest.slice(1 - MOST_PAGES)]);
    },
    go(location) {
      const target = admit(location, readSession());
      const wanted = hasHomeBelow(target) ? [admit('/', readSession()), target] : [target];
      const present = store.get(pageEntriesAtom);
      show(wanted.map((place, i) => open(place, present[i])));
    },
    back() {
      const present = store.get(pageEntriesAtom);
      if (present.length < 2 && isAtStart()) return false;
      const below = present.slice(0, -1).filter(isAllowed);
      if (below.length > 0) show(below);
      else pages.go('/');
      return true;
    },
    isAt(location) {
      const top = store.get(pageEntriesAtom).at(-1);
      return top !== undefined && isSamePlace(top.location, location);
    },
  };
  return pages;
}

/**
 * A page of the main frame has the home page below it, so that Back always leads there. So have downloads, which without
 * a user stand outside: from there Back leads to the sign-in.
 */
function hasHomeBelow({ page }: Admitted): boolean {
  if (!page || page.name === 'downloads' || page.name === 'downloadsDetails') return true;
  const { isPlain }: Route = routes[page.name];
  return !isPlain && page.name !== 'home';
}

/** The marks that don't change what a page shows make no difference. */
function isSamePlace(one: string, other: string): boolean {
  const marks = ['transparent', 'push-to-stack', 'autoplay'];
  return withoutMarks(one, marks) === withoutMarks(other, marks);
}

function withoutMarks(location: string, marks: string[]): string {
  const [path = '', search] = location.split('?');
  const query = new URLSearchParams(search);
  for (const mark of marks) query.delete(mark);
  return query.size ? `${path}?${query}` : path;
}
