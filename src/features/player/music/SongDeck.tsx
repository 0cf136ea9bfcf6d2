import { useAtomValue } from 'jotai';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { accountAtom } from '../../../session/accountAtom';
import { CastButton } from '../../cast';
import { FavouriteButton } from '../../items';
import { NextEntryButton } from '../controls/NextEntryButton';
import { PlayingOn } from '../controls/PlayingOn';
import { PreviousEntryButton } from '../controls/PreviousEntryButton';
import { RepeatModeButton } from '../controls/RepeatModeButton';
import { SeekBar } from '../controls/SeekBar';
import { ShuffleButton } from '../controls/ShuffleButton';
import { TimeLabel } from '../controls/TimeLabel';
import { LyricsButton } from './LyricsButton';
import { MainButton } from './MainButton';
import styles from './SongDeck.module.css';

/** What steers the song, below its cover. */
export function SongDeck({ entry }: { entry: QueueEntry }) {
  const account = useAtomValue(accountAtom); // a window of its own has none
  return (
    <div className={styles.deck} data-column="">
      <div className={styles.choices} data-line="">
        <LyricsButton entry={entry} />
        <PlayingOn className={styles.where} />
        {entry.item && account && <FavouriteButton item={entry.item} />}
        <CastButton />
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
}
