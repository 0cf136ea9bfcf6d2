import styles from './Spinner.module.css';

/** Says that something is on its way. What is coming is told by words beside it. */
export function Spinner({ isSmall = false }: { isSmall?: boolean }) {
  return <span className={`${styles.spinner} ${isSmall ? styles.small : ''}`} aria-hidden="true" />;
}
