import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { FavouriteButton } from '../../items';
import { NextEntryButton } from '../controls/NextEntryButton';
import { PreviousEntryButton } from '../controls/PreviousEntryButton';
import { RepeatModeButton } from '../controls/RepeatModeButton';
import { SeekBar } from '../controls/SeekBar';
import { ShuffleButton } from '../controls/ShuffleButton';
import { TimeLabel } from '../controls/TimeLabel';
import { MainButton } from './MainButton';
import styles from './SongDeck.module.css';

/** What steers the song, below its cover. */
export const SongDeck = ({ item }: QueueEntry) => (
  <div className={styles.deck} data-column="">
    <div className={styles.choices} data-line="">
      {item && <FavouriteButton item={item} />}
    </div>
    <div className={styles.times}>
      <SeekBar />
      <TimeLabel />
    </div>
    <div className={styles.transport} data-line="">
      <ShuffleButton />
      <PreviousEntryButton />
      <MainButton className={styles.main} />
      <NextEntryButton />
      <RepeatModeButton />
    </div>
  </div>
);
