import { useEffect, useState } from 'react';
import { texts } from '../../../l10n';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { Picture } from '../../../ui/cards';
import { Button } from '../../../ui/controls/Button';
import { Spinner } from '../../../ui/controls/Spinner';
import { pictureOfEntry } from '../pictureOfEntry';
import { leaveFilm } from './leaveFilm';
import styles from './StartPlaceholder.module.css';

/** Most films are there before. */
const WAIT_MS = 400;

interface StartPlaceholderProps {
  entry: QueueEntry;
  isOver: boolean;
  /** Its picture won't come. That of another film may still lie behind this. */
  hasFailed: boolean;
  /** There is no other way out. */
  canClose: boolean;
  showsWait: boolean;
}

/** What the film looks like, while its own first picture keeps people waiting. */
export function StartPlaceholder({ entry, isOver, hasFailed, canClose, showsWait }: StartPlaceholderProps) {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setLate, WAIT_MS, true);
    return () => clearTimeout(timer);
  }, []);
  const backdrop = pictureOfEntry(entry, 'backdrop');
  const poster = entry.item && pictureOfEntry(entry, 'primary');
  const ratio = entry.item?.primaryImageAspectRatio ?? 2 / 3;
  return (
    <div className={`${styles.start} ${isOver ? styles.over : ''}`}>
      {isLate && !isOver && !hasFailed && (
        <>
          {backdrop && !backdrop.isLogo && (
            <div className={styles.backdrop} aria-hidden="true">
              <Picture picture={backdrop} aspectRatio={16 / 9} isBehindWords />
            </div>
          )}
          {poster && (
            <div className={styles.poster} style={{ aspectRatio: ratio }} aria-hidden="true">
              <Picture picture={poster} aspectRatio={ratio} />
            </div>
          )}
          {showsWait && <Spinner isOnArt />}
          {canClose && (
            <Button kind="text" icon="close" className={styles.close} data-skip="" onClick={leaveFilm}>
              {texts.close}
            </Button>
          )}
        </>
      )}
    </div>
  );
}
