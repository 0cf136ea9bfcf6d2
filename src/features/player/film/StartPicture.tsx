import { useEffect, useState } from 'react';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { Picture } from '../../../ui/cards';
import { pictureOf } from '../../items';
import styles from './StartPicture.module.css';

/** Most films are there before. */
const WAIT_MS = 400;

/** What the film looks like, while its own first picture keeps people waiting. */
export function StartPicture({ entry, isOver }: { entry: QueueEntry; isOver: boolean }) {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setLate, WAIT_MS, true);
    return () => clearTimeout(timer);
  }, []);
  const known = entry.pictureUrl === undefined ? undefined : { url: entry.pictureUrl };
  const picture = (entry.item && pictureOf(entry.item, 'backdrop')) ?? known;
  return (
    <div className={`${styles.start} ${isOver ? styles.over : ''}`} aria-hidden="true">
      {isLate && picture && <Picture picture={picture} aspectRatio={16 / 9} isBehindWords />}
    </div>
  );
}
