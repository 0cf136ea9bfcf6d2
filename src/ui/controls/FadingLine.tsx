import styles from './FadingLine.module.css';

/** Sets apart what belongs together all the same: it begins with the words and ends in the middle. */
export const FadingLine = ({ className = '' }: { className?: string }) => (
  <hr className={`${styles.line} ${className}`} />
);
