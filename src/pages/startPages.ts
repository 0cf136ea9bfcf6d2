import type { createStore } from 'jotai';
import { clientInfoAtom } from '../core/ClientInfo';
import { isBack, startFocus } from '../ui/focus';
import type { PageStack } from '../ui/PageStack';
import { catchBrowserBack } from './catchBrowserBack';
import { createPageStack } from './createPageStack';
import type { Session } from './guards';
import { returnToTop } from './returnToTop';

/** The pages of the window, moved through by every key and by the browser's own Back. */
export function startPages(store: ReturnType<typeof createStore>, readSession: () => Session): PageStack {
  const pages = createPageStack(store, readSession);
  startFocus();
  window.addEventListener('keyup', event => {
    if (!isBack(event) || event.defaultPrevented || pages.back()) return;
    if (store.get(clientInfoAtom)?.isTv) returnToTop(); // the way up is long for a remote control
  });
  catchBrowserBack();
  pages.go('/');
  return pages;
}
