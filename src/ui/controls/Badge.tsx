import { Icon, type IconName } from '../Icon';
import styles from './Badge.module.css';

interface BadgeProps {
  /** Says by its colour how good the news is. */
  kind?: 'there' | 'asked' | 'waiting' | 'wrong';
  icon?: IconName;
  /** On a phone's posters there is room for its icon only. */
  isOnPoster?: boolean;
  children: string;
}

/** How something stands, in a word: available, requested, declined. */
export const Badge = ({ kind, icon, isOnPoster, children }: BadgeProps) => (
  <span className={`${styles.badge} ${kind ? styles[kind] : ''} ${isOnPoster ? styles.onPoster : ''}`}>
    {icon && <Icon name={icon} isFilled className={styles.icon} />}
    <span className={styles.words}>{children}</span>
  </span>
);
