import type { ComponentProps } from 'react';
import styles from './ItemSection.module.css';

interface ItemSectionProps extends ComponentProps<'section'> {
  title: string;
}

/** A titled part below an item's facts, on the same edges as the rows of cards. */
export const ItemSection = ({ title, children, ...rest }: ItemSectionProps) => (
  <section {...rest} className={styles.section} aria-label={title}>
    <h2 className={styles.title}>{title}</h2>
    {children}
  </section>
);
