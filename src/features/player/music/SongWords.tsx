import { useAtomValue } from 'jotai';
import { playback } from '../../../playback/playback';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { describeTrouble } from '../controls/describeTrouble';
import { PlayingOn } from '../controls/PlayingOn';
import { moveLongWords } from './moveLongWords';
import styles from './SongWords.module.css';

/** What the song is called and who plays it, where a film plays, or why nothing does. */
export function SongWords({ entry, className }: { entry: QueueEntry; className?: string }) {
  const { status, trouble } = useAtomValue(playback.stateAtom);
  const artists = entry.item?.artists?.join(', ') || entry.artist;
  return (
    <div className={className}>
      <h2 key={`title ${entry.title}`} ref={moveLongWords} dir="auto" className={styles.name}>
        <span>{entry.title}</span>
      </h2>
      {status === 'Error' ? (
        <p role="alert" className={styles.trouble}>
          {describeTrouble(trouble)}
        </p>
      ) : entry.isVideo ? (
        <PlayingOn className={styles.where} />
      ) : (
        artists && (
          <p key={`artists ${artists}`} ref={moveLongWords} dir="auto" className={styles.artists}>
            <span>{artists}</span>
          </p>
        )
      )}
    </div>
  );
}
