import { focusArea, pressBack } from '../ui/focus';

const MOUSE_BACK = 3;

/**
 * The browser's own Back (mouse button, Alt and Left, a swipe) would leave the app. It meets a spare entry of the
 * history and does what the Back key does, but for leaving the drawer first: a mouse takes the focus there by every press.
 */
export function catchBrowserBack(): void {
  const addSpareEntry = () => history.pushState(null, '');
  const goBack = () => {
    const area = document.activeElement?.closest<HTMLElement>('[data-area]');
    if (area?.dataset.area === 'drawer') focusArea('page');
    pressBack();
  };
  addSpareEntry();
  window.addEventListener('popstate', () => {
    addSpareEntry();
    goBack();
  });
  // The browser takes a moment, and a second press in it would be lost or leave the app.
  window.addEventListener('mouseup', event => {
    if (event.button !== MOUSE_BACK) return;
    event.preventDefault();
    goBack();
  });
  window.addEventListener('keydown', event => {
    if (!event.altKey || event.key !== 'ArrowLeft') return;
    event.preventDefault();
    if (!event.repeat) goBack();
  });
}
