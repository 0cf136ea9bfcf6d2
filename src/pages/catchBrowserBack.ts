import { focusArea, pressBack } from '../ui/focus';

/**
 * The browser's own Back (mouse button, Alt and Left, a swipe) would leave the app. It meets a spare entry of the
 * history and does what the Back key does, but for leaving the drawer first: a mouse takes the focus there by every press.
 */
export function catchBrowserBack(): void {
  const addSpareEntry = () => history.pushState(null, '');
  addSpareEntry();
  window.addEventListener('popstate', () => {
    addSpareEntry();
    const area = document.activeElement?.closest<HTMLElement>('[data-area]');
    if (area?.dataset.area === 'drawer') focusArea('page');
    pressBack();
  });
}
