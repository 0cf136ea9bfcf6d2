import { windowNumber } from '../../../core/host';
import { texts } from '../../../l10n';
import { nextIndexOf, type PlaybackState } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';
import { IconButton } from '../../../ui/controls/IconButton';
import { EndTime } from './EndTime';
import { FilmWindowButton } from './FilmWindowButton';
import { FullscreenButton } from './FullscreenButton';
import styles from './PlayerControls.module.css';
import { QualityMenu } from './QualityMenu';
import { SeekBar } from './SeekBar';
import { StreamMenu } from './StreamMenu';
import { TimeLabel } from './TimeLabel';
import { VolumeControl } from './VolumeControl';

interface PlayerControlsProps {
  entry: QueueEntry;
  state: PlaybackState;
  isShown: boolean;
  /** Made for fingers: what is used most lies large in the middle. */
  isTouch: boolean;
  isTv: boolean;
}

/** All that the user can do with what plays. While they can't be seen, nothing reaches them. */
export function PlayerControls({ entry, state, isShown, isTouch, isTv }: PlayerControlsProps) {
  const { status, playbackRate, currentSubtitleStreamIndex, currentAudioStreamIndex } = state;
  const hasFailed = status === 'Error';
  const layout = entry.isVideo ? (isTouch ? styles.touch : styles.film) : styles.song;
  const looks = [styles.controls, layout, !isShown && styles.hidden, hasFailed && styles.failed];
  return (
    <div className={looks.filter(Boolean).join(' ')} inert={!isShown}>
      <div className={styles.top}>
        <IconButton icon="arrow_back" label={texts.back} onClick={playback.close} />
        {entry.isVideo && (
          <p className={styles.name}>
            {entry.title} {!hasFailed && <EndTime speed={playbackRate} />}
          </p>
        )}
      </div>
      <div className={styles.bottom}>
        <SeekBar itemId={entry.isVideo ? entry.item?.id : undefined} />
        <Transport state={state} isBusy={status === 'Buffering' && (isTouch || !entry.isVideo)} />
        {!isTouch && !isTv && <VolumeControl {...state} />}
        <TimeLabel />
        {entry.isVideo && !hasFailed && (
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

function Transport({ state, isBusy }: { state: PlaybackState; isBusy: boolean }) {
  const isPaused = state.status === 'Paused';
  return (
    <div className={styles.transport}>
      <IconButton
        icon="skip_previous"
        label={texts.previous}
        disabled={!state.currentItemIndex}
        onClick={playback.previous}
      />
      {state.status !== 'Error' && (
        <IconButton
          icon={isPaused ? 'play_arrow' : 'pause'}
          label={isPaused ? texts.play : texts.pause}
          className={styles.play}
          isOn
          isBusy={isBusy}
          data-first=""
          onClick={playback.togglePause}
        />
      )}
      <IconButton
        icon="skip_next"
        label={texts.following}
        disabled={nextIndexOf(state) === undefined}
        onClick={playback.next}
      />
    </div>
  );
}
