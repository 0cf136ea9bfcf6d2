import type { ReactNode } from 'react';
import styles from './BarRow.module.css';

interface BarRowProps {
  start?: ReactNode;
  middle?: ReactNode;
  end?: ReactNode;
}

/** A line of buttons and times in a player's lower bar. Where it gets too narrow, its end moves below. */
export const BarRow = ({ start, middle, end }: BarRowProps) => (
  <div className={`${styles.row} ${middle ? styles.even : ''}`} data-row="">
    <div>{start}</div>
    {middle && <div>{middle}</div>}
    <div>{end}</div>
  </div>
);
