import type { ComponentProps, CSSProperties } from 'react';
import styles from './LongRows.module.css';

/** For a row of `LongRows`. */
export const placeRow = (place: number, length: number): ComponentProps<'li'> => ({
  className: styles.row,
  style: { '--place': place } as CSSProperties,
  'aria-posinset': place + 1,
  'aria-setsize': length,
});
