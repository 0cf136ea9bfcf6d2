import type { ReactNode } from 'react';
import styles from './Screen.module.css';

/** A page that scrolls by itself, as those of the app do. */
export const Screen = ({ children }: { children: ReactNode }) => (
  <div className={styles.screen} data-scroller="">
    {children}
  </div>
);
