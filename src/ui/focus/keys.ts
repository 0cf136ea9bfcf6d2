export type Direction = 'left' | 'right' | 'up' | 'down';

interface Key {
  key: string;
}
type Press = Pick<KeyboardEvent, 'defaultPrevented' | 'ctrlKey' | 'altKey' | 'metaKey'>;
const ARROWS: Record<string, Direction> = {
  ArrowLeft: 'left',
  ArrowRight: 'right',
  ArrowUp: 'up',
  ArrowDown: 'down',
};

export const directionOf = ({ key }: Key): Direction | undefined => ARROWS[key];
export const isBack = ({ key }: Key): boolean => ['Escape', 'GoBack', 'BrowserBack'].includes(key);
export const isSelect = ({ key }: Key): boolean => key === 'Enter' || key === 'Select';
/** The capital that the browser takes it for, also on a keyboard with other letters, such as a Russian one. */
export const letterOf = ({ keyCode }: { keyCode: number }): string => String.fromCharCode(keyCode);
/** Somebody has acted on it, or it is one of the browser's own. */
export const isForOthers = (event: Press) => event.defaultPrevented || event.ctrlKey || event.altKey || event.metaKey;

/**
 * Does what the Back key does: closes what lies on top, or leaves the page. A mouse whose own button asks for it has taken
 * the focus out of an open menu.
 */
export function pressBack(): void {
  for (const type of ['keydown', 'keyup']) {
    const menu = [...document.querySelectorAll('[popover=auto]:popover-open')].at(-1);
    const element = menu ?? document.activeElement ?? document.body;
    element.dispatchEvent(new KeyboardEvent(type, { key: 'GoBack', bubbles: true, cancelable: true }));
  }
}
