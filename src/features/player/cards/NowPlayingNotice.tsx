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
}

/** Names what has begun by itself. What the user has chosen is known to them. */
export function NowPlayingNotice({ entry, hasStarted, areControlsShown }: NowPlayingNoticeProps) {
  const [known, setKnown] = useState(entry.key);
  const isNew = hasStarted && known !== entry.key;
  const { durationSeconds } = entry; // 0 for a channel
  const text = [entry.title, durationSeconds > 0 && formatEndTime(durationSeconds)].filter(Boolean).join(' - ');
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
