import { type ReactNode, useId } from 'react';
import type { MenuEntry } from './MenuAction';
import { MenuPopover, type Opener } from './MenuPopover';

interface MenuProps {
  /** Names the menu for screen readers. */
  label: string;
  actions: readonly MenuEntry[];
  /** The button that opens it, which takes what it is given. */
  children(opener: Opener): ReactNode;
}

/** A button with a menu. */
export function Menu({ label, actions, children }: MenuProps) {
  const id = useId();
  return (
    <>
      {children({ popoverTarget: id, 'aria-haspopup': 'menu', style: { anchorName: `--${id}` } })}
      <MenuPopover id={id} label={label} entries={actions} />
    </>
  );
}
