import { texts } from '../../l10n';
import { IconButton } from '../../ui/controls/IconButton';
import { FocusArea, focusArea } from '../../ui/focus';
import styles from './DockedDrawer.module.css';
import { DrawerLinks, type DrawerProps } from './DrawerLinks';

interface DockedDrawerProps extends DrawerProps {
  isNarrow: boolean;
  onResize(isNarrow: boolean): void;
}

/** Stands beside the page, with words or with icons alone, as the user likes it. */
export function DockedDrawer({ isNarrow, onResize, ...props }: DockedDrawerProps) {
  const leave = () => {
    const hasLeft = focusArea('page'); // else Back leads on to the page before
    if (hasLeft) onResize(true);
    return hasLeft;
  };
  return (
    <FocusArea
      name="drawer"
      right="page"
      down="miniPlayer"
      className={styles.drawer}
      data-drawer={isNarrow ? 'narrow' : 'wide'}
      onBackUp={leave}
    >
      <DrawerLinks {...props} form="docked" isNarrow={isNarrow} />
      <IconButton
        icon="left_panel_close"
        label={isNarrow ? texts.expandMenu : texts.collapseMenu}
        className={styles.toggle}
        onClick={() => onResize(!isNarrow)}
      />
    </FocusArea>
  );
}
