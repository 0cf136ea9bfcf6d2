import { clockText } from './clockText';
import styles from './TimeLabel.module.css';
import { useTimes } from './useTimes';

export function TimeLabel({ className = '' }: { className?: string }) {
  const { seconds, length } = useTimes();
  return (
    <p className={`${styles.time} ${className}`}>
      <span>{clockText(seconds, length)}</span>
      <span> / </span>
      <span>{clockText(length)}</span>
    </p>
  );
}
