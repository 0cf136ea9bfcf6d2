import type { createStore } from 'jotai';
import { clientInfoAtom } from '../core/ClientInfo';
import { focusStart, isBack, startFocus } from '../ui/focus';
import { isStill } from '../ui/isStill';
import type { PageStack } from '../ui/PageStack';
import { catchBrowserBack } from './catchBrowserBack';
import { createPageStack } from './createPageStack';
import type { Session } from './guards';

/** The pages of the window, moved through by every key and by the browser's own Back. */
export function startPages(store: ReturnType<typeof createStore>, readSession: () => Session): PageStack {
  const pages = createPageStack(store, readSession);
  startFocus();
  window.addEventListener('keyup', event => {
    if (!isBack(event) || event.defaultPrevented || pages.back()) return;
    if (store.get(clientInfoAtom)?.isTv) returnToTop();
  });
  catchBrowserBack();
  pages.go('/');
  return pages;
}

/** On the first page Back shortens the way up, which is long for a remote control. */
function returnToTop(): void {
  focusStart('page');
  const page = document.activeElement?.closest('[data-scroller]');
  page?.scrollTo({ top: 0, behavior: isStill() ? 'instant' : 'smooth' });
}
