import type { ReactNode } from 'react';
import styles from './PageHeading.module.css';

interface PageHeadingProps {
  title: string;
  /** How much there is, as the user's language writes it, or that it is being counted. */
  count?: ReactNode;
  /** What can be done with all of it, at the far end. */
  children?: ReactNode;
}

export function PageHeading({ title, count, children }: PageHeadingProps) {
  return (
    <header className={styles.heading}>
      <h1 className={styles.title}>{title}</h1>
      {count && <span className={styles.count}>{count}</span>}
      <div className={styles.actions}>{children}</div>
    </header>
  );
}
