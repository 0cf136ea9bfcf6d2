import styles from './Announcement.module.css';
import { useAnnouncement } from './announce';

/** Where a screen reader finds what is announced. Each dialog has its own, as nothing is heard from behind it. */
export function Announcement() {
  return (
    <p role="status" className={styles.announcement}>
      {useAnnouncement()}
    </p>
  );
}
