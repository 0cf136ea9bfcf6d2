import { isTextField } from './focus';

/** The browser's own menu offers to load the app anew, which ends the music. It comes only for words: to write or to copy. */
export function dropBrowserMenu(event: MouseEvent): void {
  const target = event.target as Element;
  const selection = target.ownerDocument.getSelection();
  const isOnSelected = selection?.isCollapsed === false && selection.containsNode(target, true);
  if (!isTextField(target) && !isOnSelected) event.preventDefault();
}
