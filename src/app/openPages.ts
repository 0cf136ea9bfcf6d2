import { isBack, startFocus } from '../ui/common/focus';
import type { PageStack } from '../ui/common/PageStack';
import { appLinkAtom, store } from './host';
import { catchBrowserBack, createPageStack } from './pages';
import { readAppLink } from './readAppLink';
import { sessionAtom } from './session';

/** The pages of the app, moved through by every key, by the browser's own Back and by links from outside. */
export function openPages(): PageStack {
  const pages = createPageStack(store, () => store.get(sessionAtom));
  startFocus();
  window.addEventListener('keyup', event => {
    if (isBack(event) && !event.defaultPrevented) pages.back();
  });
  catchBrowserBack();
  pages.go('/');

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
