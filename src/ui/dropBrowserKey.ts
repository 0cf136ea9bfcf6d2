import { letterOf } from './focus';

/** Bookmarks, history, downloads, new window, file, print, reload, save, new tab, source. */
const LETTERS = 'DHJNOPRSTU';

/**
 * By a slip, the browser's own keys lead out of the app: to a web site, a window of the browser, or a fresh start that
 * ends the music. Those for words, for zooming, for closing and for the full screen stay.
 */
export function dropBrowserKey(event: KeyboardEvent): void {
  const { key, ctrlKey, altKey, shiftKey } = event;
  if (altKey || shiftKey) return;
  if (['F1', 'F5', 'F7'].includes(key) || (ctrlKey && LETTERS.includes(letterOf(event)))) event.preventDefault();
}
