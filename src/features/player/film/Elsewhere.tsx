import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { BackdropPicture, Picture } from '../../../ui/cards';
import { PlayingOn } from '../controls/PlayingOn';
import { pictureOfEntry } from '../pictureOfEntry';
import styles from './Elsewhere.module.css';

const POSTER = 2 / 3;

/** What a film looks like here while its picture is on a receiver. */
export function Elsewhere({ entry }: { entry: QueueEntry }) {
  const picture = pictureOfEntry(entry, 'primary');
  const backdrop = pictureOfEntry(entry, 'backdrop');
  const ratio = entry.item?.primaryImageAspectRatio ?? POSTER;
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
        <h1 className={styles.title}>{entry.title}</h1>
        <PlayingOn className={styles.where} />
      </div>
    </div>
  );
}
