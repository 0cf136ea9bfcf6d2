import { Picture } from '../../../ui/common/art';
import { pictureOf } from '../../items';
import type { QueueEntry } from '../queue/QueueEntry';
import styles from './StartPicture.module.css';

/** What the film looks like, until its own first picture takes over. */
export function StartPicture({ entry, isOver }: { entry: QueueEntry; isOver: boolean }) {
  const known = entry.pictureUrl === undefined ? undefined : { url: entry.pictureUrl };
  const picture = (entry.item && pictureOf(entry.item, 'backdrop')) ?? known;
  return (
    <div className={`${styles.start} ${isOver ? styles.over : ''}`} aria-hidden="true">
      {picture && <Picture picture={picture} aspectRatio={16 / 9} isBehindWords />}
    </div>
  );
}
