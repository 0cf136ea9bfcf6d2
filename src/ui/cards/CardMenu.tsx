import { useEffect, useId, useLayoutEffect, useRef } from 'react';
import type { MenuEntry } from '../controls/MenuAction';
import { MenuPopover } from '../controls/MenuPopover';
import styles from './Card.module.css';

/** From the card's upper left corner. */
export interface Point {
  left: number;
  top: number;
}

interface CardMenuProps {
  label: string;
  at: Point;
  entries: readonly MenuEntry[];
  onClose(): void;
}

/** A menu that opens where the pointer is. */
export function CardMenu({ label, at, entries, onClose }: CardMenuProps) {
  const id = useId();
  const close = useRef(onClose);
  useEffect(() => {
    close.current = onClose;
  });
  useLayoutEffect(() => {
    const menu = document.getElementById(id)!;
    const follow = ({ newState }: ToggleEvent) => newState === 'closed' && close.current();
    queueMicrotask(() => menu.showPopover()); // it is filled as it opens, which can't be done while this is drawn
    menu.addEventListener('beforetoggle', follow); // "toggle" comes too late when an entry leaves the page
    return () => menu.removeEventListener('beforetoggle', follow);
  }, [id]);
  return (
    <>
      <span className={styles.pointer} style={{ ...at, anchorName: `--${id}` }} />
      <MenuPopover id={id} label={label} entries={entries} />
    </>
  );
}
