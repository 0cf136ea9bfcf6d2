import { type KeyboardEvent, type MouseEvent, useState } from 'react';
import type { MenuEntry } from '../controls/MenuAction';
import { isSelect } from '../focus';
import { CardMenu, type Point } from './CardMenu';
import { useLongPress } from './useLongPress';

/**
 * A menu that the secondary button, a long press, the menu key or Select held down opens. `handlers` belong to an
 * element that is positioned, and `menu` into it.
 */
export function useCardMenu(label: string, listMenu: (() => readonly MenuEntry[]) | undefined) {
  const [menuAt, setMenuAt] = useState<Point>();

  const openMenu = (event: MouseEvent) => {
    if (!listMenu) return;
    event.preventDefault();
    if ((event.nativeEvent as PointerEvent).pointerType === 'touch') return;
    const at = pointOf(event);
    const open = () => setMenuAt(at);
    // Some browsers close the menu again with the release of the button that has opened it.
    if (event.buttons) window.addEventListener('pointerup', () => setTimeout(open), { once: true });
    else open();
  };
  const longPress = useLongPress(
    listMenu && !menuAt
      ? event => {
          const at = pointOf(event);
          setTimeout(() => setMenuAt(at)); // the release itself would close it again
        }
      : undefined,
  );
  /** Most remote controls have no menu key. */
  const openMenuByHolding = (event: KeyboardEvent<HTMLElement>) => {
    if (!listMenu || menuAt || !event.repeat || !isSelect(event)) return;
    event.preventDefault(); // its release doesn't open the page
    const { offsetWidth, offsetHeight } = event.currentTarget;
    setMenuAt({ left: offsetWidth / 2, top: offsetHeight / 2 });
  };
  const openMenuBelow = ({ currentTarget: { offsetLeft, offsetTop, offsetHeight } }: MouseEvent<HTMLElement>) =>
    setMenuAt({ left: offsetLeft, top: offsetTop + offsetHeight });
  return {
    /** For a button that shows that there is a menu. */
    openMenuBelow,
    handlers: { onContextMenu: openMenu, onKeyDown: openMenuByHolding, ...longPress },
    menu: menuAt && listMenu && (
      <CardMenu label={label} at={menuAt} entries={listMenu()} onClose={() => setMenuAt(undefined)} />
    ),
  };
}

function pointOf({ currentTarget, clientX, clientY }: MouseEvent): Point {
  const { left, top } = currentTarget.getBoundingClientRect();
  return { left: clientX - left, top: clientY - top };
}
