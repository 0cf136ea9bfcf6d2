import type { ReactNode, Ref } from 'react';
import styles from './ItemSection.module.css';

interface ItemSectionProps {
  ref?: Ref<HTMLElement>;
  title: string;
  children: ReactNode;
}

/** A titled part below an item's facts, on the same edges as the rows of cards. */
export const ItemSection = ({ ref, title, children }: ItemSectionProps) => (
  <section ref={ref} className={styles.section} aria-label={title}>
    <h2 className={styles.title}>{title}</h2>
    {children}
  </section>
);
