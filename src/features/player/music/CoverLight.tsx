import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { Cover } from './Cover';
import styles from './song.module.css';

/** Lights what stands before it in the colours of the cover. */
export const CoverLight = ({ entry }: { entry: QueueEntry }) => (
  <div className={styles.light} aria-hidden="true">
    <Cover entry={entry} isBehindWords />
  </div>
);
