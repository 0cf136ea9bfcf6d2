import type { ReactNode } from 'react';
import styles from './Screen.module.css';

/** A page that scrolls by itself, as those of the app do. */
export function Screen({ isWide, children }: { isWide?: boolean; children: ReactNode }) {
  return (
    <div className={`${styles.screen} ${isWide ? styles.wide : ''}`} data-scroller="">
      {children}
    </div>
  );
}
