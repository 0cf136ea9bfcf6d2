import type { ComponentProps } from 'react';
import styles from './Pill.module.css';

interface PillProps extends ComponentProps<'button'> {
  isSelected: boolean;
}

/** One of several ways to see the same page. */
export function Pill({ isSelected, className = '', ...others }: PillProps) {
  const looks = `${styles.pill} ${isSelected ? styles.selected : ''} ${className}`;
  return <button type="button" aria-pressed={isSelected} className={looks} {...others} />;
}
