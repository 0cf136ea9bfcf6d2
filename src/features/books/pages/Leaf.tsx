import { memo } from 'react';
import type { BookPages } from './BookPages';
import { Page } from './Page';
import styles from './Pages.module.css';

interface LeafProps {
  pages: BookPages;
  /** One, or two side by side. */
  numbers: readonly number[];
  isList: boolean;
  isNear: boolean;
}

/** What is turned at once. */
export const Leaf = memo(({ numbers, ...others }: LeafProps) => (
  <div className={styles.leaf}>
    <div className={styles.sheet}>
      {numbers.map(number => (
        <Page key={number} number={number} {...others} />
      ))}
    </div>
  </div>
));
