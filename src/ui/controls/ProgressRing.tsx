import styles from './ProgressRing.module.css';

interface ProgressRingProps {
  /** How much is done. At 0 the ring turns, as nobody knows yet how long it takes. */
  percent: number;
  /** What is being done, for screen readers. */
  label: string;
  className?: string;
}

export function ProgressRing({ percent, label, className = '' }: ProgressRingProps) {
  const isUnknown = percent === 0;
  return (
    <span
      role="progressbar"
      aria-label={label}
      aria-valuenow={isUnknown ? undefined : Math.round(percent)}
      className={`${styles.ring} ${isUnknown ? styles.turning : ''} ${className}`}
    >
      <svg viewBox="0 0 20 20" aria-hidden="true">
        <circle className={styles.track} cx="10" cy="10" />
        <circle className={styles.done} cx="10" cy="10" pathLength="100" strokeDasharray={`${percent || 25} 100`} />
      </svg>
    </span>
  );
}
