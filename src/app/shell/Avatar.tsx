import { Picture } from '../../ui/common/art';
import { Icon } from '../../ui/common/Icon';
import type { CurrentUser } from '../session';
import styles from './Avatar.module.css';

/** The user's face, or a sign for somebody without a picture. */
export function Avatar({ pictureUrl }: Pick<CurrentUser, 'pictureUrl'>) {
  return (
    <span className={styles.avatar}>
      {pictureUrl ? <Picture picture={{ url: pictureUrl }} icon="person" aspectRatio={1} /> : <Icon name="person" />}
    </span>
  );
}
