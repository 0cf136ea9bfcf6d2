import { isBack, startFocus } from '../ui/common/focus';
import type { PageStack } from '../ui/common/PageStack';
import { store } from './host';
import { catchBrowserBack, createPageStack } from './pages';
import { sessionAtom } from './session';

/** The pages of the app, moved through by every key and by the browser's own Back. */
export function openPages(): PageStack {
  const pages = createPageStack(store, () => store.get(sessionAtom));
  startFocus();
  window.addEventListener('keyup', event => {
    if (isBack(event) && !event.defaultPrevented) pages.back();
  });
  catchBrowserBack(pages.back);
  pages.go('/');
  return pages;
}
