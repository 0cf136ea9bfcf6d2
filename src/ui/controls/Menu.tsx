import { type ReactNode, useId } from 'react';
import type { MenuEntry } from './MenuAction';
import { MenuPopover } from './MenuPopover';
import { opens } from './Popover';

interface MenuProps {
  /** Names the menu for screen readers. */
  label: string;
  actions: readonly MenuEntry[];
  /** The button that opens it, which takes what it is given. */
  children(opener: ReturnType<typeof opens>): ReactNode;
}

/** A button with a menu. */
export function Menu({ label, actions, children }: MenuProps) {
  const id = useId();
  return (
    <>
      {children(opens(id, 'menu'))}
      <MenuPopover id={id} label={label} entries={actions} />
    </>
  );
}
