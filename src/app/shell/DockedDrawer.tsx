import { useState } from 'react';
import { texts } from '../../l10n';
import { IconButton } from '../../ui/common/controls/IconButton';
import { FocusArea } from '../../ui/common/focus';
import styles from './DockedDrawer.module.css';
import { DrawerLinks, type DrawerProps } from './DrawerLinks';

/** Stands beside the page, with words or with icons alone, as the user likes it. */
export function DockedDrawer(props: DrawerProps) {
  const [isNarrow, setIsNarrow] = useState(false);
  return (
    <FocusArea
      name="drawer"
      right="page"
      down="bottomBar"
      className={styles.drawer}
      data-drawer={isNarrow ? 'narrow' : 'wide'}
    >
      <DrawerLinks {...props} form="docked" isNarrow={isNarrow} />
      <IconButton
        icon="left_panel_close"
        label={isNarrow ? texts.expandMenu : texts.collapseMenu}
        className={styles.toggle}
        aria-expanded={!isNarrow}
        onClick={() => setIsNarrow(!isNarrow)}
      />
    </FocusArea>
  );
}
