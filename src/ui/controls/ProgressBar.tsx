import styles from './ProgressBar.module.css';

interface ProgressBarProps {
  /** How much is done. */
  percent: number;
  /** What is being done, for screen readers. */
  label: string;
  isPaused?: boolean;
}

export const ProgressBar = ({ percent, label, isPaused }: ProgressBarProps) => (
  <span
    role="progressbar"
    aria-label={label}
    aria-valuenow={Math.round(percent)}
    className={`${styles.bar} ${isPaused ? styles.paused : ''}`}
    style={{ '--at': `${percent}%` } as object}
  />
);
