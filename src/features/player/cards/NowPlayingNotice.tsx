import { useEffect, useState } from 'react';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { announce } from '../../../ui/controls/announce';
import { formatEndTime } from '../controls/formatEndTime';
import styles from './NowPlayingNotice.module.css';

const SHOWN_FOR_MS = 3000;

interface NowPlayingNoticeProps {
  entry: QueueEntry;
  /** Its picture is there. */
  hasStarted: boolean;
  /** They say the same. */
  areControlsShown: boolean;
  /** Without end for a channel. */
  endsInSeconds: number;
}

/** Names what has begun by itself. What the user has chosen is known to them. */
export function NowPlayingNotice({ entry, hasStarted, areControlsShown, endsInSeconds }: NowPlayingNoticeProps) {
  const [known, setKnown] = useState(entry.key);
  const isNew = hasStarted && known !== entry.key;
  const text = [entry.title, Number.isFinite(endsInSeconds) && formatEndTime(endsInSeconds)]
    .filter(Boolean)
    .join(' - ');
  useEffect(() => {
    if (!isNew) return;
    announce(entry.title);
    const timer = setTimeout(setKnown, SHOWN_FOR_MS, entry.key);
    return () => {
      clearTimeout(timer);
      announce('');
    };
  }, [isNew, entry.key, entry.title]);
  return isNew && !areControlsShown && <p className={styles.notice}>{text}</p>;
}
