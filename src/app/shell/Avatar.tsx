import { pictureSources } from '../../ui/common/art/pictureSources';
import { Icon } from '../../ui/common/Icon';
import type { CurrentUser } from '../session';
import styles from './Avatar.module.css';

/** The user's face, or a sign for somebody without a picture. */
export function Avatar({ pictureUrl }: Pick<CurrentUser, 'pictureUrl'>) {
  return (
    <span className={styles.avatar}>
      {pictureUrl ? (
        <img {...pictureSources(pictureUrl, 1)} alt="" loading="lazy" className={styles.picture} />
      ) : (
        <Icon name="person" />
      )}
    </span>
  );
}
