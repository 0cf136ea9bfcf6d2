import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { Picture } from '../../../ui/cards';
import { pictureOf } from '../../items';
import styles from './SongPicture.module.css';

/** The cover with its words, in a room that has its colours. */
export function SongPicture({ entry }: { entry: QueueEntry }) {
  const { item, pictureUrl, title, artist } = entry;
  const picture = (item && pictureOf(item)) ?? (pictureUrl === undefined ? undefined : { url: pictureUrl });
  return (
    <>
      <div className={styles.light} aria-hidden="true">
        {picture && <Picture picture={picture} aspectRatio={1} isBehindWords />}
      </div>
      <div className={styles.song}>
        <div className={styles.cover}>
          <Picture picture={picture} icon="music_note" aspectRatio={1} />
        </div>
        <div className={styles.words}>
          <h2 className={styles.title}>{title}</h2>
          {artist && <p className={styles.artist}>{artist}</p>}
        </div>
      </div>
    </>
  );
}
