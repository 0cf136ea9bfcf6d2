import type { PageStack } from '../ui/common/PageStack';
import { appLinkAtom, store } from './host';
import { logScreenViews } from './logScreenViews';
import { startPages } from './pages';
import { readAppLink } from './readAppLink';
import { sessionAtom } from './session';

/** The app's pages, which links from outside open too. */
export function openPages(): PageStack {
  const pages = startPages(store, () => store.get(sessionAtom));
  logScreenViews(store);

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
