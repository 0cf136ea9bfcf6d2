import type { CurrentUser } from '../../session/session';
import { Picture } from '../../ui/cards';
import { initialsOf } from '../../ui/initialsOf';
import styles from './Avatar.module.css';

/** The user's face, or their initials where there is no picture. */
export function Avatar({ name, pictureUrl }: Pick<CurrentUser, 'name' | 'pictureUrl'>) {
  const initials = (
    <span className={styles.initials} aria-hidden>
      {initialsOf(name)}
    </span>
  );
  return (
    <span className={styles.avatar}>
      <Picture picture={pictureUrl ? { url: pictureUrl } : undefined} standIn={initials} aspectRatio={1} />
    </span>
  );
}
