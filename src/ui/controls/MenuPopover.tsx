import { type KeyboardEvent, useId } from 'react';
import { Icon } from '../Icon';
import styles from './Menu.module.css';
import type { MenuAction, MenuEntry, Submenu } from './MenuAction';
import { isLeftToRight, opens, Popover } from './Popover';
import popoverStyles from './Popover.module.css';

interface MenuPopoverProps {
  id: string;
  label: string;
  entries: readonly MenuEntry[];
  /** For a menu in a menu: closes them all. */
  closeAll?(): void;
}

export function MenuPopover({ id, label, entries, closeAll }: MenuPopoverProps) {
  return (
    <Popover id={id} role="menu" label={label} isBeside={closeAll !== undefined} className={styles.menu}>
      {close =>
        entries.map((entry, index) => <Entry key={keyOf(entry, index)} entry={entry} closeAll={closeAll ?? close} />)
      }
    </Popover>
  );
}

/** An open menu in a menu stays what it is when others come before it. */
const keyOf = (entry: MenuEntry, index: number) => (entry !== 'line' && 'actions' in entry ? entry.text() : index);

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
    closeAll(); // first, as the action may open a dialog, which gives the focus back later
    void action.run();
  };
  return (
    <button
      type="button"
      {...role}
      tabIndex={-1}
      className={`${popoverStyles.item} ${action.isDanger ? styles.danger : ''}`}
      onClick={run}
    >
      {action.icon && <Icon name={action.icon} className={`${styles.icon} ${styles.start}`} />}
      {action.text()}
      {isChosen && <Icon name="check" className={styles.chosen} />}
    </button>
  );
}

function SubmenuItem({ submenu, closeAll }: { submenu: Submenu; closeAll(): void }) {
  const id = useId();
  const value = submenu.value?.();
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
        tabIndex={-1}
        className={popoverStyles.item}
        {...opens(id, 'menu')}
        popoverTargetAction="show"
        onKeyDown={openByKey}
      >
        {submenu.icon && <Icon name={submenu.icon} className={`${styles.icon} ${styles.start}`} />}
        {value === undefined ? (
          <>
            {submenu.text()}
            <Icon name="chevron_right" className={`${styles.icon} ${styles.end}`} />
          </>
        ) : (
          <span className={styles.words}>
            <span>{submenu.text()}</span>
            {value && <span className={styles.value}>{value}</span>}
          </span>
        )}
      </button>
      <MenuPopover id={id} label={submenu.text()} entries={submenu.actions} closeAll={closeAll} />
    </>
  );
}
