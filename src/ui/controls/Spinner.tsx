import styles from './Spinner.module.css';

/** Says that something is on its way. What is coming is told by words beside it. */
export function Spinner({ isSmall, isOnArt }: { isSmall?: boolean; isOnArt?: boolean }) {
  return (
    <span
      className={`${styles.spinner} ${isSmall ? styles.small : ''} ${isOnArt ? styles.onArt : ''}`}
      aria-hidden="true"
    />
  );
}
