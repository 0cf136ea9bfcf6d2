import { windowNumber } from '../../../core/host';
import { texts } from '../../../l10n';
import type { PlaybackState } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { IconButton } from '../../../ui/controls/IconButton';
import { NextEntryButton } from '../controls/NextEntryButton';
import { PlayPauseButton } from '../controls/PlayPauseButton';
import { PreviousEntryButton } from '../controls/PreviousEntryButton';
import { SeekBar } from '../controls/SeekBar';
import { TimeLabel } from '../controls/TimeLabel';
import { VolumeControl } from '../controls/VolumeControl';
import { EndTime } from './EndTime';
import styles from './FilmControls.module.css';
import { FilmWindowButton } from './FilmWindowButton';
import { FullscreenButton } from './FullscreenButton';
import { QualityMenu } from './QualityMenu';
import { StreamMenu } from './StreamMenu';

interface FilmControlsProps {
  entry: QueueEntry;
  state: PlaybackState;
  isShown: boolean;
  /** Made for fingers: what is used most lies large in the middle. */
  isTouch: boolean;
  isTv: boolean;
}

/** All that the user can do with the film that plays. While they can't be seen, nothing reaches them. */
export function FilmControls({ entry, state, isShown, isTouch, isTv }: FilmControlsProps) {
  const { status, playbackRate, currentSubtitleStreamIndex, currentAudioStreamIndex } = state;
  const hasFailed = status === 'Error';
  const looks = [styles.controls, isTouch ? styles.touch : styles.film, !isShown && styles.hidden];
  if (hasFailed) looks.push(styles.failed);
  return (
    <div className={looks.filter(Boolean).join(' ')} inert={!isShown}>
      <div className={styles.top}>
        <IconButton icon="arrow_back" label={texts.back} onClick={playback.close} />
        <p className={styles.name}>
          {entry.title} {!hasFailed && <EndTime speed={playbackRate} />}
        </p>
      </div>
      <div className={styles.bottom}>
        <SeekBar itemId={entry.item?.id} />
        <div className={styles.transport}>
          <PreviousEntryButton />
          {!hasFailed && <PlayPauseButton className={styles.play} isBusy={status === 'Buffering' && isTouch} />}
          <NextEntryButton />
        </div>
        {!isTouch && !isTv && <VolumeControl {...state} />}
        <TimeLabel className={styles.time} />
        {!hasFailed && (
          <div className={styles.choices}>
            <StreamMenu type="subtitle" chosen={currentSubtitleStreamIndex} />
            <StreamMenu type="audio" chosen={currentAudioStreamIndex} />
            <QualityMenu />
            {!isTv && !isTouch && windowNumber === 0 && <FilmWindowButton />}
            {!isTv && <FullscreenButton />}
          </div>
        )}
      </div>
    </div>
  );
}
