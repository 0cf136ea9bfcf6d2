import { pressBack } from '../ui/focus';

/**
 * The browser's own Back (mouse button, Alt and Left, a swipe) would leave the app. It meets a spare entry of the
 * history and does what the Back key does.
 */
export function catchBrowserBack(): void {
  const addSpareEntry = () => history.pushState(null, '');
  addSpareEntry();
  window.addEventListener('popstate', () => {
    addSpareEntry();
    pressBack();
  });
}
