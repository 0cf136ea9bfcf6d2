import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { bookOnItsWayAtom } from '../../core/host';
import { texts } from '../../l10n';
import type { QueueEntry } from '../../playback/queue/QueueEntry';
import { Picture } from '../../ui/cards';
import { IconButton } from '../../ui/controls/IconButton';
import { ProgressBar } from '../../ui/controls/ProgressBar';
import { showMessage } from '../../ui/controls/showMessage';
import { pictureOf } from '../items';
import styles from './ComingBook.module.css';

/** Most books are here before. */
const SHOWN_AFTER_MS = 400;
const LONG_MS = 15_000;

interface ComingBookProps {
  entry: QueueEntry;
  /** By which the host tells of it. */
  bookKey?: string;
  onLeave(): void;
}

/** The book's cover, while its file is on its way. */
export function ComingBook({ entry, bookKey, onLeave }: ComingBookProps) {
  const [isLate, setLate] = useState(false);
  const onItsWay = useAtomValue(bookOnItsWayAtom);
  useEffect(() => {
    const timers = [
      setTimeout(setLate, SHOWN_AFTER_MS, true),
      setTimeout(() => showMessage(texts.takesLongerThanUsual), LONG_MS),
    ];
    return () => timers.forEach(clearTimeout);
  }, []);
  if (!isLate) return null;
  const ratio = entry.item?.primaryImageAspectRatio ?? 2 / 3;
  const progress = onItsWay?.key === bookKey ? (onItsWay?.progress ?? 0) : 0;
  return (
    <div className={styles.coming}>
      <IconButton icon="close" label={texts.close} className={styles.close} autoFocus onClick={onLeave} />
      <div className={styles.cover} style={{ aspectRatio: ratio }}>
        <Picture picture={entry.item && pictureOf(entry.item)} icon="menu_book" aspectRatio={ratio} />
      </div>
      <ProgressBar percent={100 * progress} label={texts.loading} />
    </div>
  );
}
