import type { ReactNode } from 'react';
import styles from './ItemSection.module.css';

/** A titled part below an item's facts, on the same edges as the rows of cards. */
export const ItemSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={styles.section} aria-label={title}>
    <h2 className={styles.title}>{title}</h2>
    {children}
  </section>
);
