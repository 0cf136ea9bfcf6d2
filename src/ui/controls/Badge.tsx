import { Icon, type IconName } from '../Icon';
import styles from './Badge.module.css';

interface BadgeProps {
  /** Says by its colour how good the news is. */
  kind?: 'there' | 'asked' | 'waiting' | 'wrong';
  icon?: IconName;
  children: string;
}

/** How something stands, in a word: available, requested, declined. */
export const Badge = ({ kind, icon, children }: BadgeProps) => (
  <span className={`${styles.badge} ${kind ? styles[kind] : ''}`}>
    {icon && <Icon name={icon} isFilled className={styles.icon} />}
    {children}
  </span>
);
