import { type CSSProperties, type KeyboardEvent, type ToggleEvent, useId, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { isBack } from '../focus';
import { Icon } from '../Icon';
import styles from './Menu.module.css';
import type { MenuAction, MenuEntry, Submenu } from './MenuAction';

/** What ties a button to the menu that it opens. */
export interface Opener {
  popoverTarget: string;
  'aria-haspopup': 'menu';
  style: CSSProperties;
}

interface MenuPopoverProps {
  id: string;
  label: string;
  entries: readonly MenuEntry[];
  /** Closes the menu that it belongs to. */
  closeAll?(): void;
}

export function MenuPopover({ id, label, entries, closeAll }: MenuPopoverProps) {
  const ref = useRef<HTMLDivElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  const close = () => ref.current?.hidePopover();
  const isSubmenu = closeAll !== undefined;

  const fill = ({ newState }: ToggleEvent) => {
    if (newState === 'open') flushSync(() => setIsOpen(true)); // it is measured next
  };
  const follow = ({ newState }: ToggleEvent) => {
    if (newState === 'closed') return setIsOpen(false);
    const items = [...ref.current!.querySelectorAll<HTMLElement>('button')];
    (items.find(item => item.ariaChecked === 'true') ?? items[0])?.focus();
  };
  const closeByKey = (event: KeyboardEvent) => {
    if (event.defaultPrevented) return;
    const isWayOut = isSubmenu && event.key === (isLeftToRight(ref.current!) ? 'ArrowLeft' : 'ArrowRight');
    if (!isBack(event) && event.key !== 'Tab' && !isWayOut) return;
    event.preventDefault();
    close();
  };
  return (
    <div
      ref={ref}
      id={id}
      popover="auto"
      role="menu"
      tabIndex={-1}
      aria-label={label}
      data-area={id}
      className={`${styles.menu} ${isSubmenu ? styles.submenu : ''}`}
      style={{ positionAnchor: `--${id}` }}
      onBeforeToggle={fill}
      onToggle={follow}
      onKeyDown={closeByKey}
    >
      {isOpen && entries.map((entry, index) => <Entry key={index} entry={entry} closeAll={closeAll ?? close} />)}
    </div>
  );
}

function Entry({ entry, closeAll }: { entry: MenuEntry; closeAll(): void }) {
  if (entry === 'line') return <hr className={styles.line} />;
  if (entry.isAvailable?.() === false) return null;
  if ('actions' in entry) return <SubmenuItem submenu={entry} closeAll={closeAll} />;
  return <ActionItem action={entry} closeAll={closeAll} />;
}

function ActionItem({ action, closeAll }: { action: MenuAction; closeAll(): void }) {
  const isChosen = action.isChosen?.();
  const role = isChosen === undefined ? { role: 'menuitem' } : { role: 'menuitemradio', 'aria-checked': isChosen };
  const run = () => {
    closeAll(); // first, as the action may open a dialog and give the focus back later
    void action.run();
  };
  return (
    <button type="button" {...role} tabIndex={-1} className={styles.item} onClick={run}>
      {action.icon && <Icon name={action.icon} className={styles.icon} />}
      {action.text()}
      {isChosen && <Icon name="check" className={styles.chosen} />}
    </button>
  );
}

function SubmenuItem({ submenu, closeAll }: { submenu: Submenu; closeAll(): void }) {
  const id = useId();
  const openByKey = (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== (isLeftToRight(event.currentTarget) ? 'ArrowRight' : 'ArrowLeft')) return;
    event.preventDefault();
    event.currentTarget.click();
  };
  return (
    <>
      <button
        type="button"
        role="menuitem"
        aria-haspopup="menu"
        tabIndex={-1}
        className={styles.item}
        popoverTarget={id}
        popoverTargetAction="show"
        style={{ anchorName: `--${id}` }}
        onKeyDown={openByKey}
      >
        {submenu.icon && <Icon name={submenu.icon} className={styles.icon} />}
        {submenu.text()}
        <Icon name="chevron_right" className={styles.end} />
      </button>
      <MenuPopover id={id} label={submenu.text()} entries={submenu.actions} closeAll={closeAll} />
    </>
  );
}

const isLeftToRight = (element: Element) => element.matches(':dir(ltr)');
