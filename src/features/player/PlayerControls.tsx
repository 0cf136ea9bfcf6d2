import { texts } from '../../l10n';
import { IconButton } from '../../ui/common/controls/IconButton';
import { nextIndexOf, type PlaybackState } from './PlaybackState';
import styles from './PlayerScreen.module.css';
import { playback } from './playback';
import type { QueueEntry } from './QueueEntry';
import { SeekBar } from './SeekBar';
import { StreamMenu } from './StreamMenu';
import { TimeLabel } from './TimeLabel';
import { toggleFullscreen } from './toggleFullscreen';
import { VolumeControl } from './VolumeControl';

/** All that the user can do with what plays. */
export function PlayerControls({ entry, state }: { entry: QueueEntry; state: PlaybackState }) {
  const isPaused = state.status === 'Paused';
  return (
    <div className={styles.controls}>
      <div className={styles.top}>
        <IconButton icon="arrow_back" label={texts.back} onClick={playback.close} />
        <p className={styles.name}>{entry.title}</p>
      </div>
      <div className={styles.bottom}>
        <SeekBar />
        <div className={styles.bar}>
          <IconButton
            icon="skip_previous"
            label={texts.previous}
            disabled={!state.currentItemIndex}
            onClick={playback.previous}
          />
          <IconButton
            icon={isPaused ? 'play_arrow' : 'pause'}
            label={isPaused ? texts.play : texts.pause}
            data-first=""
            autoFocus
            onClick={playback.togglePause}
          />
          <IconButton
            icon="skip_next"
            label={texts.next}
            disabled={nextIndexOf(state) === undefined}
            onClick={playback.next}
          />
          <TimeLabel />
          <span className={styles.push} />
          <VolumeControl {...state} />
          <StreamMenu type="subtitle" chosen={state.currentSubtitleStreamIndex} />
          <StreamMenu type="audio" chosen={state.currentAudioStreamIndex} />
          <IconButton icon="fullscreen" label={texts.fullscreen} onClick={toggleFullscreen} />
        </div>
      </div>
    </div>
  );
}
