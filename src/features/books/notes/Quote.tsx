import type { CSSProperties } from 'react';
import styles from './Quote.module.css';

/** Words of the book, with the colour that they have there. */
export const Quote = ({ words, colour }: { words?: string; colour: string }) =>
  words ? (
    <blockquote className={styles.quote} dir="auto" style={{ '--colour': colour } as CSSProperties}>
      {words}
    </blockquote>
  ) : null;
