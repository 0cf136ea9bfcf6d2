import { texts } from '../../../l10n';
import { playback } from '../../../playback/playback';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { Picture } from '../../../ui/cards';
import { Button } from '../../../ui/controls/Button';
import { isBack } from '../../../ui/focus';
import { formatClockSeconds } from '../../../ui/formatClockSeconds';
import { formatEndTime } from '../controls/formatEndTime';
import { describeEntry } from '../panels/queue/describeEntry';
import { stillOfEntry } from '../stillOfEntry';
import styles from './UpNextCard.module.css';
import { useCardFocus } from './useCardFocus';

interface UpNextCardProps {
  next: QueueEntry;
  /** What it is about. */
  story?: string;
  playing: QueueEntry;
  /** On the user's clock. */
  startsInSeconds: number;
  areControlsShown: boolean;
  onHide(): void;
}

/** Tells what begins when the current entry ends. */
export function UpNextCard({ next, story, playing, startsInSeconds, areControlsShown, onHide }: UpNextCardProps) {
  const { title, subtitle } = describeEntry(next, playing);
  const notes = [subtitle, next.durationSeconds > 0 && formatEndTime(next.durationSeconds)];
  return (
    <article
      className={styles.card}
      aria-label={title}
      data-card="next"
      onKeyDown={event => {
        if (!isBack(event)) return;
        event.preventDefault();
        onHide();
      }}
    >
      <div className={styles.still}>
        <Picture picture={stillOfEntry(next)} icon="movie" aspectRatio={16 / 9} />
        <b className={styles.time}>{texts.startingIn(formatClockSeconds(Math.ceil(startsInSeconds)))}</b>
      </div>
      <div className={styles.words}>
        <h3>{title}</h3>
        <p>{notes.filter(Boolean).join(' - ')}</p>
        {story && <p className={styles.story}>{story}</p>}
        <div className={styles.actions}>
          <Button kind="tonal" onClick={onHide}>
            {texts.hide}
          </Button>
          <Button ref={useCardFocus(areControlsShown)} kind="filled" onClick={playback.next}>
            {texts.startNext}
          </Button>
        </div>
      </div>
    </article>
  );
}
