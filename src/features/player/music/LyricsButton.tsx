import { useAtom, useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { Button } from '../../../ui/controls/Button';
import { showMessage } from '../../../ui/controls/showMessage';
import { areLyricsShownAtom } from './areLyricsShownAtom';
import { Cover } from './Cover';
import styles from './LyricsButton.module.css';
import { hasLyricsAtom } from './lyrics/hasLyricsAtom';
import { SongWords } from './SongWords';

/** Leads to the lyrics. Where they have taken the place of the song's cover and name, these stand here and lead back. */
export function LyricsButton({ entry }: { entry: QueueEntry }) {
  const [areShown, setShown] = useAtom(areLyricsShownAtom);
  const hasLyrics = useAtomValue(hasLyricsAtom);
  const toggle = () => (hasLyrics ? setShown(!areShown) : showMessage(texts.lyricsNotAvailable));
  return (
    <>
      <Button
        kind="text"
        icon="lyrics"
        title={texts.songLyrics}
        aria-pressed={areShown}
        data-tour="lyrics"
        className={`${styles.lyrics} ${hasLyrics ? '' : styles.missing}`}
        onClick={toggle}
      >
        {texts.lyrics}
      </Button>
      {areShown && (
        <div className={styles.song}>
          <button type="button" aria-label={texts.lyrics} aria-pressed onClick={toggle}>
            <Cover entry={entry} />
          </button>
          <SongWords entry={entry} className={styles.words} />
        </div>
      )}
    </>
  );
}
