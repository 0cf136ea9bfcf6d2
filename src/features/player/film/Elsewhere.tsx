import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { BackdropPicture, Picture } from '../../../ui/cards';
import { pictureOf } from '../../items';
import { PlayingOn } from '../controls/PlayingOn';
import styles from './Elsewhere.module.css';

const POSTER = 2 / 3;

/** What a film looks like here while its picture is on a receiver. */
export function Elsewhere({ entry: { item, title, pictureUrl } }: { entry: QueueEntry }) {
  const known = pictureUrl === undefined ? undefined : { url: pictureUrl };
  const picture = (item && pictureOf(item, 'primary')) ?? known;
  const backdrop = (item && pictureOf(item, 'backdrop')) ?? picture;
  const ratio = item?.primaryImageAspectRatio ?? POSTER;
  return (
    <div className={styles.elsewhere}>
      <div className={styles.light} aria-hidden="true">
        {backdrop && <BackdropPicture picture={backdrop} isCover />}
      </div>
      <div className={styles.place}>
        {picture && (
          <div className={styles.picture} style={{ '--ratio': ratio } as object} aria-hidden="true">
            <Picture picture={picture} aspectRatio={ratio} />
          </div>
        )}
        <h1 className={styles.title}>{title}</h1>
        <PlayingOn className={styles.where} />
      </div>
    </div>
  );
}
