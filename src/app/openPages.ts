import { mediaServerAtom } from '../features/servers/session';
import type { PageStack } from '../ui/common/PageStack';
import { appLinkAtom, store } from './host';
import { logScreenViews } from './logScreenViews';
import { pageEntriesAtom, startPages } from './pages';
import { readAppLink } from './readAppLink';
import { sessionAtom } from './session';

/** The app's pages, which links from outside open too. */
export function openPages(): PageStack {
  const pages = startPages(store, () => store.get(sessionAtom));
  logScreenViews(store);
  store.sub(mediaServerAtom, () => {
    const visible = store.get(pageEntriesAtom).at(-1)!;
    store.set(pageEntriesAtom, [visible]); // the others belong to the user before
    pages.go(visible.location); // or to where the guards lead whoever has signed out
  });
  const followAppLink = () => {
    const link = store.get(appLinkAtom);
    if (!link) return;
    store.set(appLinkAtom, undefined);
    pages.push(readAppLink(link));
  };
  store.sub(appLinkAtom, followAppLink);
  followAppLink();
  return pages;
}
