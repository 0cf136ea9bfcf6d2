import { clockText } from './clockText';
import styles from './PlayerControls.module.css';
import { useTimes } from './useTimes';

export function TimeLabel() {
  const { seconds, length } = useTimes();
  return (
    <p className={styles.time}>
      <span>{clockText(seconds, length)}</span>
      <span> / </span>
      <span>{clockText(length)}</span>
    </p>
  );
}
